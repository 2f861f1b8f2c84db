using static Keepfall.Game.ScreenServices;
using static Keepfall.Game.Shopping;

namespace Keepfall.Game;

/// <summary>Coins, gems and coupons, a tab each.</summary>
public sealed class ResourcePanel : ShopBase
{
    const int InARow = 3;

    /// <summary>Heights of the grid of piles: with two rows, and with one that stands on the counter.</summary>
    const float OnShelf = -85, OnCounter = -375;
    const float LargePile = 1.45f;

    public NewShopWidgetBtn resourceTypeBtn = null!;
    public ShopResourceItem shopItem = null!;
    public SceneObject typeBtnParent = null!, trans_itemP = null!, emptyShow = null!, upperShelf = null!;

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
        Prop.AnchoredY.Set(trans_itemP.Rect, upperShelf.Active ? OnShelf : OnCounter);
        _items = trans_itemP.Fill(shopItem, goods.Count);
        foreach (var (index, item) in _items.Index())
        {
            item.Load(goods[index]);
            Prop.Zoom.Set(item.img_icon.Transform, upperShelf.Active ? 1 : LargePile);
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
