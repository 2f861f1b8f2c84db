/*
 * Recommends the first discount pack whose "fenlei_type" is the activity's tab, or hides without
 * one.
 */
using System.Collections;

namespace Keepfall.Game;

public sealed class HightSkinPanel : PromotionPanel
{
    protected override string ClickName => "高级皮肤";

    protected override Hashtable? GoodsOn(int tab) => ScreenServices.Player.displayDiscountGiftBagDatas?.Find(pack => pack.GetVal("fenlei_type", 0) == tab);
}
