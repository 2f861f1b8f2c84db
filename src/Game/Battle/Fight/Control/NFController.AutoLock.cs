using System.Numerics;

namespace Keepfall.Game;

/// <summary>Chooses the target that the normal attack aims at by itself.</summary>
public sealed partial class NFController
{
    const string BossTag = "DoubleBoss";

    /// <summary>Radius around the aimed point in which monsters are locked.</summary>
    const float MonsterLockRange = 10;

    /// <summary>The gate gun, which is never locked.</summary>
    const string NeverLocked = "YP_10005";

    /// <summary>The candidates for a lock.</summary>
    public readonly HashSet<NFUnitInfo> autoLockUnitHS = [];

    /// <summary>The monsters of a fight against them, nearest first.</summary>
    public readonly List<NFUnit> newPveCreateMonster = [];

    [RunTime] public NFUnit? autoLockUnit;

    /// <summary>The player chose the lock by a click.</summary>
    [RunTime] public bool clickAutoLockUnit;

    /// <summary>The layers of the other sides' stages, heroes, projectiles and servants; null without a hero.</summary>
    uint? CheckLockFilter => role?.team is { } team ? NFPhysic2D.GetMaskLayers(team.type, "1,1,1,1,1", "0,0,0,0,1", out _) : null;

    /// <summary>Makes a unit of another side an auto-lock candidate until it is destroyed.</summary>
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

    /// <summary>Locks a candidate around the aimed point, else the opposing hero, monster or boss nearest to the hero.</summary>
    /// <param name="dieCheck">The lock has just been destroyed, so the aimed point is out of date.</param>
    public void AutoLockCheck_2(bool dieCheck)
    {
        if (role?.team?.other is not { } opponents || !dieCheck && LockAtAim()) return;
        var least = float.MaxValue;
        LockNearest(opponents.roles, static (_, unit) => unit.templateId != NeverLocked, ref least);
        LockNearest(opponents.enemys, static (_, unit) => unit.templateId != NeverLocked, ref least);
        LockNearest(opponents.servants, static (_, unit) => unit.templateId != NeverLocked && unit.tags?.HasTag(BossTag) == true, ref least);
        if (NFFight.IsPve) autoLockUnit = newPveCreateMonster.Find(IsLockable) ?? autoLockUnit;
    }

    /// <summary>Locks what has crossed into the hero's half: the clicked unit, or the nearest servant or projectile.</summary>
    public void AutoLockCheck_NonBallisticShoot(bool clickSelect)
    {
        if (role?.team is not { } team) return;
        if (clickSelect)
        {
            autoLockUnit = UnitsAtAim().Find(unit => IsInFront(role, unit));
            clickAutoLockUnit |= autoLockUnit is not null;
            return;
        }
        if (autoLockUnit is not null && clickAutoLockUnit) return;
        var least = float.MaxValue;
        foreach (var other in team.others) LockNearest(other.servants, CanStrike, ref least);
        foreach (var other in team.others) LockNearest(other.arrows, CanStrike, ref least);

        static bool CanStrike(NFController control, NFUnit unit) =>
            IsInFront(control.role!, unit) && !control.TargetBehandRole(control.role!.attackSkillId, unit.heart!.Position.XY());
    }

    static bool IsLockable([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] NFUnit? unit) =>
        unit.Live() is { Object.Active: true } && unit!.GetInfo() is { destroyed: false, hidden: false };

    List<NFHarmableUnit> UnitsAtAim() => role!.team!.GetNearAllOtherTarget(
        ScreenPointToFightPoint(autoTargetPos), NFFight.IsPve ? MonsterLockRange : GamePara.autolockRange, CheckLockFilter);

    /// <summary>Locks the candidate nearest to the aimed point; false when there is none around it.</summary>
    bool LockAtAim()
    {
        var aim = ScreenPointToFightPoint(autoTargetPos).XY();
        var nearest = UnitsAtAim()
            .Where(unit => unit.templateId != NeverLocked && !(NFFight.IsPve && unit is NFStage) && autoLockUnitHS.Contains(unit.GetInfo()!))
            .MinBy(unit => Vector2.Distance(aim, unit.heart!.Position.XY()));
        if (nearest is null) return false;
        autoLockUnit = nearest;
        waitStopTipSecond = 0;
        return true;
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
            if (NFUnitInfoTools.CheckNoneOrDes(unit.GetInfo()) || !unit.IsSearchable || !qualifies(this, unit)) continue;
            var distance = Vector2.Distance(unit.heart!.Position.XY(), HeroHeart().XY());
            if (distance >= least) continue;
            least = distance;
            autoLockUnit = unit;
        }
    }
}
