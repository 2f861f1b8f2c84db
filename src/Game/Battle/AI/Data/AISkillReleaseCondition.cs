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

    static readonly Dictionary<int, ConditionType> skillCondition = new()
    {
        [20001] = ConditionType.Air,
        [60042] = ConditionType.Ground,
        [30065] = ConditionType.Ground,
        [20056] = ConditionType.CannotUse,
        [10060] = ConditionType.CannotUse,
        [10070] = ConditionType.CannotUse,
        [80030] = ConditionType.OwnShot,
    };

    /// <summary>Null for a skill that may be cast in any stance.</summary>
    public static ConditionType? Of(int skillID) => skillCondition.TryGetValue(skillID, out var condition) ? condition : null;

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
