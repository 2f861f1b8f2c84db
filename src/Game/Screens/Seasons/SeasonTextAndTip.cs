/*
 * Shows the prizes of the player's present tier and the tier in which the next season starts him.
 * Open reads the first before it replaces points by the second.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>What the season's end will pay at the player's tier, and where he begins the next one.</summary>
public sealed class SeasonTextAndTip : OnceDialog
{
    public AwardTemp awardTemp = null!;
    public SceneObject awardRect = null!;
    public Image rankIcon = null!;
    public Label rankTitle = null!, rankName = null!;

    public void Open()
    {
        var points = Player.GetUser().GetVal("weiwang", 0);
        var tier = GamePara.GetDuanWeiConfig(points);
        // The missing prize is only logged; the dialog still opens.
        if (tier.GetVal("seasonprize", "").Length == 0) Log.Error("当前阶位未配置赛季末奖励");
        foreach (var (tile, prize) in awardRect.Fill(awardTemp, Prize.StrToPrizeList(tier.GetVal("seasonprize", "")))) tile.Load(prize);
        // From here on points are those after the reset, for the name, level and icon below: 3200
        // with a "seasonscore" of 2800 become 2800, while 0 leaves them as they are.
        if (tier.GetVal("seasonscore", 0) is not 0 and var reset) points = reset;
        MWCupAward.ShowTierName(rankTitle, points);
        rankName.Text = GamePara.GetDuanWei(points) + "阶竞技场";
        rankIcon.Sprite = ZResTool.GetRankIcon(points);
        FadeIn();
    }

    public void Explain() => Ui.Open<SeasonSettlementDialog>()?.Open();
}
