/*
 * Shows the gift packs of one type and the contents of the selected one. Init rebuilds the tabs,
 * the shelf and the selection from Player's data. SwitchTab sets the type and runs Init again, and
 * a click on a pack comes back through SelectItem to Select. The type and the selection outlive a
 * rebuild as long as the data still has them.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The gift packs by their type, and what the selected one holds.</summary>
public sealed class ShopLiBaoPanel : ShopBase
{
    public ShopLiBaoTypeBtn shopLiBaoTypeBtn = null!;
    public ShopLiBaoItem shopLiBaoItem = null!;
    public LiBaoItemShow liBaoItemShow = null!;
    public SceneObject typeBtnParent = null!, shopLiBaoParent = null!, liBaoItemShopParent = null!, emptyShow = null!, infoPnael = null!;
    public Label libaoName = null!, libaoDescribeText = null!;
    public PriceBtn buyBtn = null!;

    List<Hashtable> packs = [];
    List<ShopLiBaoItem> _shopLiBaoItems = [];
    Hashtable? selected;
    int _currentGiftBagType;

    public override bool HasRedPoint => JRedPointTools.GetRedPointModule(RedPointModuleType.优惠礼包商城红点);

    public override void Init()
    {
        // Types without a pack on sale get no tab.
        var tabs = TabsOf("shagncheng_yeqian").FindAll(static tab => _GetGiftBagData(tab.Number).Count > 0);
        // The current type may have lost its last pack since the previous Init; the first
        // remaining tab then takes its place.
        if (!tabs.Exists(tab => tab.Number == _currentGiftBagType)) _currentGiftBagType = tabs.FirstOrDefault().Number;
        ShowTabs(typeBtnParent, shopLiBaoTypeBtn, tabs, _currentGiftBagType);
        packs = _GetGiftBagData(_currentGiftBagType);
        _shopLiBaoItems = shopLiBaoParent.Fill(shopLiBaoItem, packs.Count);
        foreach (var (item, pack) in _shopLiBaoItems.Zip(packs))
        {
            item.Load(pack);
            // Assigned, not added, so a reused item calls only the handler of its present pack.
            item.SelectItem = () => Select(pack);
        }
        emptyShow.Active = packs.Count == 0;
        infoPnael.Active = packs.Count > 0;
        // Compared by id, because renewed data may hold the same pack in a new table. If it is
        // gone, the first pack is selected.
        if (packs.Count > 0) Select(packs.Find(pack => pack.GetVal("id", 0) == selected.GetVal("id", 0)) ?? packs[0]);
    }

    public override void Open()
    {
        base.Open();
        typeBtnParent.FindAllBelow<ShopLiBaoTypeBtn>().FlipIn(.5f, .2f);
    }

    public override void SwitchTab(int tab)
    {
        if (tab != _currentGiftBagType) ZSoundTool.PlaySound("Btn_TagSwitch");
        _currentGiftBagType = tab;
        Init();
        _shopLiBaoItems.FlipIn();
    }

    public void Buy() => ShopWidget.ShowLiBaoDialog(selected);

    /// <summary>
    /// The negated comparison matters: comparing a null end gives false, so packs without an end
    /// stay in. Asking for an end at or after the present time would drop them.
    /// </summary>
    static List<Hashtable> _GetGiftBagData(int type) =>
    [
        .. from pack in Player.displayDiscountGiftBagDatas ?? []
           where pack.GetVal("fenlei_type", 0) == type && !(ShopLiBaoItem.EndOf(pack) < GamePara.GetServerTime())
           orderby pack.GetVal("field_sort", 0), pack.GetVal("id", 0)
           select pack,
    ];

    void Select(Hashtable pack)
    {
        selected = pack;
        // Compares the tables themselves, not their ids, so the pack has to be one from packs.
        foreach (var (item, other) in _shopLiBaoItems.Zip(packs)) item.SetSelect(other == pack);
        // The description and contents come from the configuration, the name and price from the
        // pack on sale. Each pack's id must exist in libaoConfig.
        var row = GamePara.libaoConfig[pack.GetVal("id", 0)];
        libaoName.Text = pack.GetVal("name", "");
        libaoDescribeText.Text = row.GetVal("describe", "");
        buyBtn.Load(pack);
        liBaoItemShow.ShowContents(liBaoItemShopParent, row, withNames: false);
    }
}
