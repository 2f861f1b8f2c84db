namespace Keepfall.Game;

/// <summary>What <see cref="SkillInfoDialog"/> tells of.</summary>
public enum CardInfoToolType
{
    Skill,
    Castle,
}
