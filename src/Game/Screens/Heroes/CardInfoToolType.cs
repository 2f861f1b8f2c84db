namespace Keepfall.Game;

/// <summary>What a <see cref="SkillInfoDialog"/> shows.</summary>
public enum CardInfoToolType
{
    Skill,
    Castle,
}
