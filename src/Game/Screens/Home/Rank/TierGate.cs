namespace Keepfall.Game;

/// <summary>The gate of a tier on the cup road. A click tells what the tier gives.</summary>
public sealed class TierGate : Component
{
    public Label tierName = null!, tierPoints = null!;

    int tier, points;

    /// <param name="points">Where the tier begins.</param>
    public void Load(int points)
    {
        this.points = points;
        tier = GamePara.GetDuanWei(points);
        tierName.Text = MWCupAward.RankName(points);
        tierPoints.Text = points.ToString();
    }

    public void ShowUnlocks() => NewRankWidget.instance!.unlockInfo.Open(GamePara.duanweiunlock[points], ZUserData.instance!.GetMaxWeiWang() < points);

    public void ShowPrizes() =>
        ZUITool.instance?.Open<AwardDialog>()?.Load(new() { ["tag"] = tierName.Text, ["jiewei"] = tier, ["box"] = GamePara.GetDuelBoxes(tier).Join('|') });
}
