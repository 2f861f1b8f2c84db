namespace Keepfall.Game;

/// <summary>The bar with the player's money at the top of many screens.</summary>
public sealed class CastleChallengeTopUI : Component
{
    /// <summary>Off where the screen needs the room for something else.</summary>
    public bool showCoinAndGem = true;

    public Label? coinText, gemText, couponText;
    public UiRect? coinIcoRect, gemIconRect, couponIcoRect;
    public UiRect? coinParent, gemParent, couponParent;

    public RewardTarget? TargetOf(PrizeType type) => type switch
    {
        PrizeType.coin => new(coinParent, coinIcoRect, coinText),
        PrizeType.gem => new(gemParent, gemIconRect, gemText),
        PrizeType.coupon => new(couponParent, couponIcoRect, couponText),
        _ => null,
    };

    public void FlushMoney()
    {
        if (!showCoinAndGem || ZUITool.instance is not { } ui) return;
        coinText?.Text = ui.ShownText(PrizeType.coin);
        gemText?.Text = ui.ShownText(PrizeType.gem);
        couponText?.Text = ui.ShownText(PrizeType.coupon);
    }
}
