/*
 * Adds the first-purchase amount and a tag to the common goods tile. Load settles the amount that
 * ClickBuy puts before the player. The count confirmed there goes to the base class's CallBack.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A pile of coins, gems or coupons. Gems come with a bonus the first time.</summary>
public sealed class ShopResourceItem : ShopNormalItem
{
    public Image img_icon = null!;
    public Label text_give = null!;

    int amount;

    public override void Load(Hashtable data)
    {
        base.Load(data);
        var first = Player.firstPayGem.Contains(data.GetVal("id", 0)) ? 0 : data.GetVal("first_pay_num", 0);
        amount = first > 0 ? first : data.GetVal("count", 0);
        // A tag "12|abc" shows x12 and "abc"; without a bar the whole tag is the text, and empty
        // text hides its parent.
        var tag = data.GetVal("Tag", "").Split('|');
        if (tag.Length == 2 && int.TryParse(tag[0], out var pile)) ShowCount(pile);
        text_give.Text = first > 0 ? "首购" + first : tag[^1];
        text_give.Object.Parent!.Active = text_give.Text.Length > 0;
    }

    public override void ClickBuy()
    {
        if (data is { } goods) ShopConfirmPanel.OpenShopConfirmPanel([new(goods.GetVal("item", 0), amount)], count => CallBack(goods, count), goods);
    }
}
