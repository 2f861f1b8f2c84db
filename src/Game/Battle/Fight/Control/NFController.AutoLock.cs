using System.Numerics;

namespace Keepfall.Game;

/// <summary>Chooses the target that the normal attack aims at by itself.</summary>
public sealed partial class NFController
{
    /// <summary>The candidates for a lock.</summary>
    public readonly HashSet<NFUnitInfo> autoLockUnitHS = [];

    /// <summary>The monsters of the exploration mode, nearest first.</summary>
    public readonly List<NFUnit> newPveCreateMonster = [];

    [RunTime] public NFUnit? autoLockUnit;

    /// <summary>The player chose the lock by a click.</summary>
    [RunTime] public bool clickAutoLockUnit;

    /// <summary>Makes a unit of another side a candidate for as long as it lives.</summary>
    public void SetAutoLockUnit(NFUnit? unit)
    {
        if (role is null || unit?.GetInfo() is not { } record || unit.team?.type == role.team?.type || !autoLockUnitHS.Add(record)) return;
        unit.OnMyDestroy += Release;

        void Release(NFDestroyEvent? _)
        {
            unit.OnMyDestroy -= Release;
            autoLockUnitHS.Remove(record);
            if (autoLockUnit != unit) return;
            autoLockUnit = null;
            clickAutoLockUnit = false;
            AutoLockCheck_2(dieCheck: true);
        }
    }

    // PENDING(player control): the choice around the released point, boss servants and exploration monsters. This is only the nearest hero or enemy.
    public void AutoLockCheck_2(bool dieCheck)
    {
        if (role?.team?.other is not { } opponents) return;
        var least = float.MaxValue;
        LockNearest(opponents.roles, static (_, _) => true, ref least);
        LockNearest(opponents.enemys, static (_, _) => true, ref least);
    }

    /// <summary>Locks the nearest opposing servant or projectile that has crossed into the hero's half.</summary>
    // PENDING(player control): the choice at the clicked point.
    public void AutoLockCheck_NonBallisticShoot(bool clickSelect)
    {
        if (role?.team is not { } team || clickSelect || autoLockUnit is not null && clickAutoLockUnit) return;
        var least = float.MaxValue;
        foreach (var other in team.others) LockNearest(other.servants, CanStrike, ref least);
        foreach (var other in team.others) LockNearest(other.arrows, CanStrike, ref least);

        static bool CanStrike(NFController control, NFUnit unit) =>
            IsInFront(control.role!, unit) && !control.TargetBehandRole(control.role!.attackSkillId, unit.heart!.Position.XY());
    }

    /// <summary>Between the hero and the middle of the map.</summary>
    static bool IsInFront(NFRole hero, NFUnit unit)
    {
        var x = unit.heart!.Position.X;
        var own = hero.heart!.Position.X;
        return hero.team?.type switch { TeamType.Left => x < 0 && x > own, TeamType.Right => x > 0 && x < own, _ => false };
    }

    /// <param name="least">The distance to beat; of equally near units the earlier one stays.</param>
    void LockNearest(LinkedList<NFHarmableUnit> units, Func<NFController, NFUnit, bool> qualifies, ref float least)
    {
        foreach (var unit in units)
        {
            if (NFUnitInfoTools.CheckNoneOrDes(unit.GetInfo()) || !qualifies(this, unit)) continue;
            var distance = Vector2.Distance(unit.heart!.Position.XY(), HeroHeart().XY());
            if (distance >= least) continue;
            least = distance;
            autoLockUnit = unit;
        }
    }
}
