namespace Keepfall.Game;

public sealed class CoinPanel : PromotionPanel
{
    protected override string ClickName => "金币礼包";
}
