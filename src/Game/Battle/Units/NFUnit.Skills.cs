namespace Keepfall.Game;

public partial class NFUnit
{
    public readonly List<NFSkillInfo> skillInfos = [];

    /// <summary>The skill of that id in that slot, else the first one of that id.</summary>
    public NFSkillInfo? GetSkillInfo(int skillID, int skillIndex) =>
        skillInfos.Find(skill => skill.id == skillID && skill.skillAddIndex == skillIndex) ?? skillInfos.Find(skill => skill.id == skillID);
}
