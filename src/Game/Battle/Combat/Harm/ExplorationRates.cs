/*
 * Changes hits and summons' health only in a fight of the simple PVE type. Apply rewrites
 * harm.value in place: damage is first scaled by the level gap, then damage and healing alike by
 * the attacker's rate. Attack and health rates both look up the hero's entry in the current
 * level's data through EntryOf.
 */
namespace Keepfall.Game;

/// <summary>How an exploration fight scales damage and health: by the gap in levels, and by the rates of the level being played.</summary>
static class ExplorationRates
{
    public static bool On => NFFight.current?.fightType == GamePara.FIGHT_TYPE_SIMPLE_PVE;

    public static void Apply(NFHarmEvent harm, NFHarmableUnit target)
    {
        if (!On) return;
        if (harm.value > 0) harm.value = MathF.Max(1, harm.value * Suppression(harm, target.unitLevel));
        harm.value *= AttackRate(harm.from?.unit.Live());
    }

    /// <summary>Health factor for an opposing hero's summons; null for no change.</summary>
    public static float? HealthRate(NFUnit unit) => On && unit.team?.type == TeamType.Right ? EntryOf(unit.creater?.unit as NFRole)?.hpRate : null;

    static float Suppression(NFHarmEvent harm, int targetLevel)
    {
        // With no known level the target's own is used, which makes the hero's exponent 0 and its
        // factor 1.
        var heroLevel = (harm.from?.createrRole ?? harm.from)?.level ?? targetLevel;
        var (perSkillLevel, top, bottom) = GamePara.GetPveLvYaZhi(harm.skillLv, harm.skillQuality);
        var perHeroLevel = GamePara.GetPveLvYaZhi(harm.skillLv, 1).Param;
        // A hero 3 levels above the target with a skill 2 below gives perHeroLevel cubed, divided
        // by perSkillLevel squared, before the limits.
        var factor = MathF.Pow(perHeroLevel, heroLevel - targetLevel) * MathF.Pow(perSkillLevel, harm.skillLv - targetLevel);
        return MathF.Max(bottom, MathF.Min(factor, top));
    }

    static float AttackRate(NFUnit? attacker) => attacker?.team?.type switch
    {
        TeamType.Left when attacker == NFController.current?.role => NewPveManager.currentData?.attackRate,
        TeamType.Right => EntryOf(attacker as NFRole ?? attacker.createrBase?.unit as NFRole)?.attRate ?? PveStage.Current?.DamageRateOf(attacker),
        _ => null,
    } ?? 1;

    static NewPveData.HeroData? EntryOf(NFRole? hero)
    {
        if (hero is null || NewPveManager.currentData is not { } level) return null;
        foreach (var entry in level.heroDatas)
            if (entry.heroId == hero.roleid) return entry.fixVal ? entry : null;
        return null;
    }
}
