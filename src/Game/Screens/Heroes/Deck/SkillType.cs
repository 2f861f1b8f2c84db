namespace Keepfall.Game;

/// <summary>The kind of a deck slot, and the list tab of that kind.</summary>
public enum SkillType
{
    AllSkill,
    Orignal,
    Common,
    Legend,
}
