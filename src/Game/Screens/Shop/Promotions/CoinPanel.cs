/*
 * Recommends the last goods listed for the activity's tab, or hides without any.
 */
using System.Collections;

namespace Keepfall.Game;

public sealed class CoinPanel : PromotionPanel
{
    protected override string ClickName => "金币礼包";

    protected override Hashtable? GoodsOn(int tab) => ScreenServices.Player.GetShopResourceDate((ResourceType)tab)?.LastOrDefault();
}
