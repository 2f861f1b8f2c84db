/*
 * Finds the units that each living projectile touches and harms them through createHarm.
 * GetColliderList collects them, also for ExplosiveSystem; Touch then hits each one and lowers
 * penetrate by its hardness. A spent projectile gets hp 0, and Update skips it from then on.
 */
namespace Keepfall.Game;

/// <summary>Lets projectiles hit what they touch, until their penetration is used up.</summary>
public sealed class ColliderAttackSystem : TSSystem<ColliderAttackComponent>
{
    static readonly Shape[] found = Scratch.Of<Shape>(64);
    static readonly List<NFHarmableUnit> touched = [];

    public event MonsterHit? createHarm;

    /// <summary>The units of the other sides that a shape touches and that can be hit.</summary>
    public static void GetColliderList(List<NFHarmableUnit> list, NFUnit selfUnit, Shape? collider)
    {
        list.Clear();
        if (collider is null || selfUnit.team is not { } team) return;
        foreach (var shape in found.AsSpan(0, Contacts.Of(collider, team.myHarmableFilter, found)))
        {
            // A unit may own several shapes, so it is taken only once.
            if (!NFCollider.CollToNFColl.TryGetValue(shape, out var other) || other.Owner is not NFHarmableUnit unit || list.Contains(unit)) continue;
            if (unit.tags is { } tags && !tags.HasTag("无敌") && !tags.HasTag(NFFight.UnsearchableTag)) list.Add(unit);
        }
    }

    protected override void Update(ColliderAttackComponent shot)
    {
        if (shot.GetEntityComponent<HpComponent>() is not { isDead: false, hp: > 0 } health) return;
        GetColliderList(touched, shot.currentUnit, shot.collider);
        foreach (var unit in touched) Touch(shot, health, unit);
        touched.Clear();
    }

    void Touch(ColliderAttackComponent shot, HpComponent health, NFHarmableUnit unit)
    {
        // Add refuses a unit already hit, so a shot that stays on it harms it once. With isCross,
        // units with the base tag are passed through unrecorded.
        if (NewPveManager.isCross && unit.tags!.HasTag(NFMap.BaseTag) || !shot.collideUnits.Add(unit.GetInfo()!)) return;
        var isArrow = unit is NFArrow;
        // Read first: the hit may be the unit's end.
        var hardness = unit.info.GetVal("hardness", 0);
        if (!isArrow || !shot.ignoreArrowHarm) createHarm?.Invoke(unit, shot, shot.attack, shot.buffId);
        if (!isArrow || !shot.ignoreArrowPenetrate)
        {
            // With penetrate 5, a unit of hardness 3 leaves 2, and a next one of hardness 2 ends
            // the shot.
            shot.penetrate -= hardness;
            if (shot.penetrate <= 0) health.hp = 0;
        }
        // A role stops the shot whatever penetration is left.
        if (unit is NFRole) health.hp = 0;
    }
}
