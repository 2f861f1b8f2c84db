/*
 * Runs two routines side by side from Begin: Fight counts down the timers of the attacks and the
 * dodging, and Move decides when and where to leap. Both stand by while IsRunning is false, though
 * a leap under way is finished. Dodging is a state held in stopDodging: Fight sets it, and Dodge,
 * called on a hit, has it undone and cleared a little later. Enter supplies the points to leap to;
 * without them it stays where it is.
 */
using System.Collections;
using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>The cricket swordsman: leaps about, shoots, and now and then dodges every hit for a while.</summary>
public sealed class PVEEnemy45140Action : StageEnemyScript, IStageBoss
{
    const string Shot = "JS_45140";
    const int IdleTrack = 1, AttackTrack = 2, DodgeTrack = 3, JumpTrack = 4;

    /// <summary>Seconds between single shots, between the phases in which it dodges, and between bursts.</summary>
    const float DFHXBR_TIME = 5.5f, WDSB_TIME = 10, LXHXBR_TIME = 3.5f;

    const float FirstShot = 1.5f, FirstBurst = 2, WindUp = .1f, Recovery = .5f, DodgeLeft = 1;

    /// <summary>Below this share of its health it shoots bursts.</summary>
    const float Weak = .3f;
    const int BurstShots = 3;

    const float JumpPause = 3, JumpSeconds = .25f, ChainPause = .15f;
    const int MostJumps = 4;

    Routine? fighting, moving;
    QelRoutine? dodgeEnd;
    Action? stopDodging;
    float dfhxbr_time, wdsb_time, lxhxbr_time;

    /// <summary>The last sequence had as many jumps as it may; the next one follows at once.</summary>
    bool chained;

    /// <summary>Where it leaps.</summary>
    [RunTime] public List<Transform> JumpTransList { get; set; } = [];

    /// <summary>The points that can be used now.</summary>
    public int JumpTransCount => JumpTransList.Count(static point => point.Object.Active);

    [RunTime] public bool IsRunning { get; set; } = true;

    [RunTime] public bool Jumping { get; private set; }

    public void Enter(SceneObject stage)
    {
        // Emptied first, so that the points of a stage entered before don't remain as targets.
        JumpTransList.Clear();
        foreach (var point in stage.Children)
            if (point.Name.StartsWith("jump-", StringComparison.Ordinal)) JumpTransList.Add(point.Transform);
    }

    protected override void Wake()
    {
        base.Wake();
        unit.OnHarm += _ => Dodge();
    }

    protected override void Begin()
    {
        (dfhxbr_time, wdsb_time, lxhxbr_time) = (FirstShot, WDSB_TIME, FirstBurst);
        stopDodging = null;
        Jumping = false;
        rig?.Play(IdleTrack, "admission");
        rig?.Queue(IdleTrack, "Standby", loop: true);
        Act(ref fighting, Fight());
        Act(ref moving, Move());
    }

    IEnumerator Fight()
    {
        yield return null;
        while (IsAlive)
        {
            yield return null;
            if (!IsRunning) continue;
            // The timers stand still during Shoot because this loop waits for it, so a pause
            // counts from the end of an attack. A burst takes about 3 * (.1 + .5) = 1.8 seconds on
            // top.
            dfhxbr_time -= Time.Delta;
            lxhxbr_time -= Time.Delta;
            if (stopDodging is null) wdsb_time -= Time.Delta;
            // With 1000 health it is weak at 300 or less. The burst timer runs from the start of
            // the fight, so the first burst can come as soon as it gets weak.
            var weak = unit.hp <= Weak * unit.maxHp;
            if (dfhxbr_time < 0 && !weak)
            {
                yield return Shoot(1);
                dfhxbr_time = DFHXBR_TIME;
                continue;
            }
            if (stopDodging is null && wdsb_time < 0)
            {
                wdsb_time = WDSB_TIME;
                // Keeps the action that takes the override back. The phase has no time limit of
                // its own: it lasts until a hit arrives, and wdsb_time stands still meanwhile.
                stopDodging = Override(unit, IGNOREHARM, true);
            }
            if (lxhxbr_time >= 0 || !weak) continue;
            yield return Shoot(BurstShots);
            lxhxbr_time = LXHXBR_TIME;
        }
    }

    IEnumerator Shoot(int shots)
    {
        for (var i = 0; i < shots; i++)
        {
            rig?.Overlay(AttackTrack, "attack1");
            yield return SecondsOfLife(WindUp);
            if (Hero is { } hero) StageShots.Fan(unit, Shot, 1, 0, unit.AttPos.Position, hero.heart!.Position);
            yield return SecondsOfLife(Recovery);
        }
    }

    /// <summary>Answers a hit while it dodges. The first one ends that, a little later.</summary>
    void Dodge()
    {
        if (stopDodging is null) return;
        // Further hits while the end is pending don't put it off.
        if (dodgeEnd is not { Running: true })
        {
            dodgeEnd = After(DodgeLeft, () =>
            {
                stopDodging?.Invoke();
                stopDodging = null;
            });
        }
        // Hits in quick succession let a running dodge animation play on instead of starting it
        // over.
        if (rig?.Playing(DodgeTrack)?.Name != "dodge") rig?.Overlay(DodgeTrack, "dodge");
        if (NFCamera.current?.canvas is not { } canvas) return;
        var at = TrasformTool.WorldPostionToCanvas(unit.heart!.Position, canvas);
        HarmNumberManager.current?.ShowNums("Miss", canvas.Transform, at, NumColor.gray, hitType: HarmHitType.None);
    }

    IEnumerator Move()
    {
        yield return null;
        var wait = JumpPause;
        while (IsAlive)
        {
            yield return null;
            if (!IsRunning) continue;
            wait -= Time.Delta;
            // Leaps when the pause is over, or sooner if it has lost its footing.
            if (wait >= 0 && Stands()) continue;
            chained = false;
            yield return Jumps();
            // After a full chain the spent pause isn't renewed, so the next sequence starts in the
            // following frame. If lost footing cut the pause short, the rest of it still counts.
            if (!chained) wait = JumpPause;
        }
    }

    bool Stands() => unit.team!.CheckStage(Place, .3f, out var ground) is not null && MathF.Abs(ground.Max.Y - Place.Y) <= 1;

    IEnumerator Jumps()
    {
        // FindAll returns a new list, so the removals below leave JumpTransList whole.
        var points = JumpTransList.FindAll(static point => point.Object.Active);
        for (var jump = 0; jump < MostJumps && points.Count > 0; jump++)
        {
            var nearest = points.MinBy(DistanceTo)!;
            // Drops the point it stands on, which also keeps it from returning to a point during
            // one sequence. Standing on one of 3 points, it can leap twice at most.
            if (DistanceTo(nearest) < 1) points.Remove(nearest);
            if (points.Count == 0) yield break;
            yield return JumpTo(points[Rng.Range(0, points.Count)].Position);
            // Each leap has an even chance to be the last. With enough points, all four rolls go
            // on in 1 of 16 sequences, and only then does chained become true.
            if (Rng.Unit < .5f) yield break;
            yield return Seconds(ChainPause);
            chained = jump == MostJumps - 1;
        }
    }

    float DistanceTo(Transform point) => Vector2.Distance(point.Position.XY(), Place.XY());

    IEnumerator JumpTo(Vector3 point)
    {
        var (start, end) = (Place.SetZ(0), point.SetZ(0));
        // Lifts the middle of the way by half its length: from (0, 0) to (8, 0) the control point
        // is (4, 4), and the curve peaks at a height of 2.
        var control = (start + end) / 2 + Vector3.Distance(start, end) / 2 * Vector3.UnitY;
        var land = Override(unit, IGNORETRANSFORM, true);
        Jumping = true;
        rig?.Overlay(JumpTrack, "jump");
        PlaySounds("jump");
        for (var elapsed = 0f; elapsed < JumpSeconds; elapsed += Time.Delta)
        {
            Place = Arcs.Bezier(start, control, end, elapsed / JumpSeconds);
            yield return null;
        }
        // The loop ends without drawing the share 1, so the exact landing point is set here.
        Place = end;
        land();
        yield return null;
        Jumping = false;
    }
}
