/*
 * Fills the panel for the step ahead of the player's points and, on a click, opens the dialog with
 * its unlocks. LoadData runs first, since ClickMore goes by the points that it stored.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The next tier, or the present one at the top, with what it unlocks.</summary>
public sealed class RankWidgetInfo : Component
{
    public Label RankTitleText = null!, nextRankText = null!, nextDuanWeiText = null!;
    public Image rankIcon = null!;
    public SceneObject UnlockText = null!;
    public NewCards newSkills = null!, newParts = null!;

    int points;

    public void LoadData()
    {
        var own = Player.GetUserField(UserDataFieldType.当前威望);
        var next = MWCupAward.NextTier(own);
        points = next == 0 ? own : next;
        RankTitleText.Text = next == 0 ? "当前段位" : "下一段位";
        nextRankText.Text = RankNumberOrStarLevelShow.Text(points);
        MWCupAward.ShowTierName(nextDuanWeiText, points);
        rankIcon.Sprite = ZResTool.GetRankIcon(points);
        // A next of 0 means the top: no row is looked up, and null goes to SkillsOf and PartsOf.
        // Skill ids are raised by Prize.SkillCards before they are loaded as cards; part ids go in
        // unchanged.
        var tier = next == 0 ? null : ZUITool.GetDuanWeiDataByRank(GamePara.GetDuanWei(next));
        int[] skills = [.. UnlockInfo.SkillsOf(tier).Select(static id => Prize.SkillCards + id)], parts = UnlockInfo.PartsOf(tier);
        UnlockText.Active = skills.Length + parts.Length > 0;
        newSkills.Load(skills);
        newParts.Load(parts);
    }

    public void ClickMore() => Ui.Open<RAWidgetUnLockInfoDialog>()?.ShowCards(GamePara.GetDuanWei(points));
}
