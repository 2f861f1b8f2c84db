namespace Keepfall.Game;

/// <summary>The skills that the computer player casts only in one stance, at the right moment, or never.</summary>
public static class AISkillReleaseCondition
{
    public enum ConditionType
    {
        Ground,
        Air,
        CannotUse,

        /// <summary>As soon as a card's projectile of its side is in flight; it isn't worth waiting for.</summary>
        OwnShot,
    }

    /// <summary>The word of each condition in the column "ai" of the skills.</summary>
    static readonly Dictionary<string, ConditionType> conditions = new()
    {
        ["standing"] = ConditionType.Ground,
        ["flying"] = ConditionType.Air,
        ["never"] = ConditionType.CannotUse,
        ["own-shot"] = ConditionType.OwnShot,
    };

    public static IEnumerable<string> Words => conditions.Keys;

    /// <summary>Null for a skill that may be cast in any stance.</summary>
    public static ConditionType? Of(int skillID)
    {
        foreach (var (word, condition) in conditions)
            if (SkillTypeCollection.Is(skillID, word)) return condition;
        return null;
    }

    public static bool IsNeverCast(int skillID) => Of(skillID) == ConditionType.CannotUse;

    public static bool CanSkillRelease(int skillID, NFRole hero) => Of(skillID) switch
    {
        ConditionType.Ground => hero.trans!.IsGround(),
        ConditionType.Air => !hero.trans!.IsGround(),
        ConditionType.CannotUse => false,
        ConditionType.OwnShot => hero.team!.arrows.Any(static shot => !AISkillTool.IsCommonOrCastleAttack(shot)),
        _ => true,
    };
}
