using static Keepfall.Game.ScreenServices;
using static Keepfall.Game.Shopping;

namespace Keepfall.Game;

/// <summary>Coins, gems and coupons, a tab each.</summary>
public sealed class ResourcePanel : ShopBase
{
    const int InARow = 3;

    public ShopLiBaoTypeBtn resourceTypeBtn = null!;
    public SceneObject typeBtnParent = null!, emptyShow = null!, upperShelf = null!;

    /// <summary>For goods that fill the shelf and the counter, and larger for those that only stand on the counter.</summary>
    public ShopResourceItem shopItem = null!, largeItem = null!;
    public SceneObject trans_itemP = null!, singleRow = null!;

    /// <summary>What the pictures' names begin with, by resource type from 1.</summary>
    public string[] piles = [];

    ResourceType _currentResourceType = ResourceType.Coin;
    List<ShopResourceItem> _items = [];

    public override void Init()
    {
        ShowTabs(typeBtnParent, resourceTypeBtn, TabsOf("ziyuan_shop"), (int)_currentResourceType);
        var goods = Player.GetShopResourceDate(_currentResourceType) ?? [];
        emptyShow.Active = goods.Count == 0;
        upperShelf.Active = goods.Count > InARow;
        var rows = trans_itemP.Fill(shopItem, upperShelf.Active ? goods.Count : 0);
        var single = singleRow.Fill(largeItem, upperShelf.Active ? 0 : goods.Count);
        _items = upperShelf.Active ? rows : single;
        foreach (var (index, item) in _items.Index())
        {
            item.Load(goods[index]);
            item.img_icon.Sprite = ShopSprite($"{piles[(int)_currentResourceType - 1]}-{index + 1}") ?? item.img_icon.Sprite;
        }
    }

    public override void SwitchTab(int tab)
    {
        var type = (ResourceType)Math.Clamp(tab, 1, piles.Length);
        if (type != _currentResourceType) ZSoundTool.PlaySound("Btn_TagSwitch");
        _currentResourceType = type;
        Init();
        _items.FlipIn();
    }
}
