using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The next tier, or the present one at the top, with the best of what it unlocks.</summary>
public sealed class RankWidgetInfo : Component
{
    public Label RankTitleText = null!, nextRankText = null!, nextDuanWeiText = null!;
    public Image rankIcon = null!;
    public SceneObject UnlockText = null!, unlocks = null!;
    public AwardTemp awardTemp = null!;

    int points;

    public void LoadData()
    {
        var own = Player.GetUserField(UserDataFieldType.当前威望);
        var next = MWCupAward.NextTier(own);
        points = next == 0 ? own : next;
        RankTitleText.Text = next == 0 ? "当前段位" : "下一段位";
        nextRankText.Text = RankNumberOrStarLevelShow.Text(points);
        nextDuanWeiText.Text = MWCupAward.RankName(points);
        rankIcon.Sprite = ZResTool.GetRankIcon(points);
        var tier = next == 0 ? null : ZUITool.GetDuanWeiDataByRank(GamePara.GetDuanWei(next));
        int[] best = [.. UnlockInfo.SkillsOf(tier).TakeLast(1).Select(static id => Prize.SkillCards + id), .. UnlockInfo.PartsOf(tier).TakeLast(1)];
        UnlockText.Active = best.Length > 0;
        foreach (var (tile, id) in unlocks.Fill(awardTemp, best)) tile.Load(new Prize(id, 0));
    }

    public void ClickMore() => Ui.Open<RAWidgetUnLockInfoDialog>()?.ShowCards(GamePara.GetDuanWei(points));
}
