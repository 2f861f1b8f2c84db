using System.Collections;
using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

[Needs("attack", "时间杀戮释放间隔", "时间杀戮释放数量")]
public sealed partial class PuppetMaster
{
    const string Pedestal = "底座";

    /// <summary>Seconds: the dark falls, everything stands, each line shows, all are seen, each strikes, time goes on.</summary>
    const float DarkTime = .2f, StillTime = 1, LineTime = .35f, LookTime = 1, StrikeTime = .1f, EndTime = 1;

    const float DimAlpha = .5f, DimTime = .5f, BrightTime = 1;

    /// <summary>The lines reach so far to both sides of their targets.</summary>
    const float HalfLine = 12;

    /// <summary>The drawing order of the lines, and that of him while he stands before the dark.</summary>
    const float LineZ = -6;

    const int BrightOrder = 1001;

    /// <summary>What undoes the stopped time.</summary>
    readonly List<Action> stopped = [];

    /// <summary>A black picture that covers the view.</summary>
    public SpriteVisual maskPlan = null!;

    SkeletonVisual Look => field ??= Object.FindBelow<SkeletonVisual>(inactiveToo: true)!;

    protected override void End()
    {
        base.End();
        GoOn();
    }

    IEnumerator TimeKill()
    {
        Animator.Fire("Skill6");
        yield return QelWaitTime.Wait(GestureTime);
        var order = Look.Order;
        Look.Order = BrightOrder;
        stopped.Add(() => Look.Order = order);
        maskPlan.Color = maskPlan.Color.WithAlpha(0);
        maskPlan.Object.Active = true;
        maskPlan.Tween(Prop.Alpha, DimAlpha, DimTime);
        stopped.Add(() => maskPlan.Tween(Prop.Alpha, 0, BrightTime));
        yield return QelWaitTime.Wait(DarkTime);

        PlaySound("timeSkill");
        StopTime(NFFight.current!);
        yield return QelWaitTime.Wait(StillTime);
        var lines = ChooseLines();
        foreach (var (point, along) in lines)
        {
            var line = ShowEffect(EffectNamed("timeSkillLine"), point with { Z = LineZ });
            line.Value?.Transform.Right = along;
            stopped.Add(() => line.Value.Live()?.MyStop());
            yield return QelWaitTime.Wait(LineTime);
        }
        if (lines.Count > 0) yield return QelWaitTime.Wait(LookTime);
        foreach (var (point, along) in lines)
        {
            StrikeAlong(point.XY(), along.XY());
            Links.Play(EffectNamed("timeSkillOver"), point with { Z = LineZ });
            yield return QelWaitTime.Wait(StrikeTime);
        }
        GoOn();
        yield return QelWaitTime.Wait(EndTime);
        IsActing = false;
    }

    /// <summary>Walls can't move anyway; whoever comes meanwhile stands still too.</summary>
    void StopTime(NFFight fight)
    {
        var (own, other) = (unit.team!, unit.team!.other!);
        foreach (var still in (NFUnit[])[
            .. own.servants, .. own.rangeitems, .. own.arrows, .. other.roles, .. other.servants, .. other.rangeitems, .. other.arrows])
            if (still != unit) Hold(still);
        fight.OnCreateUnit += HoldNew;
        stopped.Add(() => fight.OnCreateUnit -= HoldNew);

        void HoldNew(NFUnitInfo made)
        {
            if (made.unit.Live() is { } comer) Hold(comer);
        }
    }

    void Hold(NFUnit still)
    {
        stopped.Add(Override(still, STOPLOGIC, true));
        stopped.Add(Override(still, STOPANIM, true));
    }

    void GoOn()
    {
        foreach (var undo in stopped) undo();
        stopped.Clear();
    }

    /// <summary>One through each of several parts, or more through the same when there are few. The core is spared while there is enough else.</summary>
    List<(Vector3 Point, Vector3 Along)> ChooseLines()
    {
        var count = Need<int>("时间杀戮释放数量");
        var enemy = unit.team!.other!;
        var targets = enemy.servants.Concat(enemy.stages).Where(CanStrike).ToList();
        if (targets.Count > count) targets.RemoveAll(static part => part == Roads.BackServant);
        if (targets.Count == 0) return [];
        HashtableTool.Shuffle(targets);
        if (targets.Count > count) targets.RemoveRange(count, targets.Count - count);
        var distinct = targets.Count;
        while (targets.Count < count) targets.Add(targets[Rng.Range(0, distinct)]);
        return targets.ConvertAll(static part => (part.heart!.Position, Rng.Range(0, 2) == 0 ? -Vector3.UnitX : -Vector3.UnitY));

        static bool CanStrike(NFHarmableUnit part) => !part.IgnoreHarmState && !part.tags!.HasTag(Pedestal) && !part.tags.HasTag(NFFight.UnsearchableTag);
    }

    void StrikeAlong(Vector2 point, Vector2 along)
    {
        var (start, end) = (point + HalfLine * along, point - HalfLine * along);
        foreach (var met in NFA_DetectingUnit.Check矩形(start, end, 1, 2 * HalfLine, 0, unit.nfCollider.filter))
            if (met is NFHarmableUnit { IgnoreHarmState: false } victim && !met.tags!.HasTag(NFFight.UnsearchableTag)) Harm(victim, Need<float>("attack"));
    }
}
