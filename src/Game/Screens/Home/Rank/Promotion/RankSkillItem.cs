namespace Keepfall.Game;

/// <summary>A skill or castle part with its name and cost.</summary>
public sealed class RankSkillItem : Component
{
    public AwardTemp awardTemp = null!;
    public Label skillName = null!, skillCost = null!;

    /// <param name="id">Of a skill or castle part.</param>
    public void Load(int id)
    {
        var isSkill = Prize.GetTypeById(id) == PrizeType.skill;
        var row = isSkill ? GamePara.GetSkillConfig(id) : GamePara.GetCastleParts(id);
        awardTemp.Load(Prize.OfCard(id));
        skillName.Text = row.GetVal("name", "");
        skillName.Color = row.GetVal("quality", 0) is > 0 and var quality ? ZUITool.Quality2Color(quality) : Color.White;
        skillCost.Text = row.GetVal("cost", "").Split('|')[0];
    }
}
