namespace Keepfall.Game;

/// <summary>A hero runs one sequence or one answer at a time.</summary>
public enum SkillState
{
    Can,
    Ban,
}
