/*
 * Polls the unit's Asked value and carries out one move at a time, chosen by type, to the Target
 * read when the request is seen. Asked is cleared only after the move has ended, so a request
 * raised meanwhile doesn't start another. The moves show their animations on one track of the rig;
 * a walk also leaves its cancel action in cancelWalk, through which End can stop it.
 */
using System.Collections;
using System.Numerics;
using static Keepfall.Game.FindWayMove.OperatorType;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>Takes an enemy to where its trees want it, whenever they ask: by a leap, at once, or on foot.</summary>
[Needs(Asked, Target)]
public sealed class PVEEnemyGetHitJump : StageEnemyScript
{
    public enum JumpType
    {
        跳跃,
        闪现,
        移动,
    }

    const string Asked = "受攻击跳跃", Target = "受攻击跳跃位置";
    const int Track = 5;

    const float LeapSeconds = .5f, LeapHeight = 1, BlinkSeconds = .3f, LongestWalk = 5;

    public JumpType type;

    /// <summary>Played one after the other in a leap. Blinking plays the first before and the last after.</summary>
    public string[] animNames = [];
    public string jumpAnimName = "", fallAnimName = "", moveAnimName = "";

    /// <summary>Turns to where it walks.</summary>
    public bool canTurnTo;

    Routine? waiting;
    Action? cancelWalk;

    /// <summary>Sends an enemy to a place on foot and by jumps, and returns what cancels that.</summary>
    public static Action StartFindWay(
        NFColliderUnit enemy, Vector2 target, float jumpSpeed, float gravity, float moveSpeed, Action<bool> onResult,
        Action<FindWayMove.OperatorType> onOperation)
    {
        if (enemy.trans is { } motion && motion.Gravity != gravity) motion.SetGravity(gravity);
        // When no way search starts, the failure is reported before this method returns, and the
        // caller gets an action that does nothing, so it can cancel without a check. In Walk that
        // report clears walks, and its loop is skipped.
        if (enemy.FindWay(jumpSpeed, moveSpeed, moveSpeed, target, onResult, OperatorTypeAction: onOperation) is { } cancel) return cancel;
        onResult(false);
        return static () => { };
    }

    protected override void Begin() => Act(ref waiting, Wait());

    protected override void End()
    {
        cancelWalk?.Invoke();
        cancelWalk = null;
    }

    IEnumerator Wait()
    {
        while (true)
        {
            yield return null;
            if (!Need<bool>(Asked)) continue;
            var target = Need<Vector3>(Target);
            yield return type switch { JumpType.跳跃 => Leap(target), JumpType.闪现 => Blink(target), _ => Walk(target) };
            unit.SetP(Asked, false);
        }
    }

    IEnumerator Leap(Vector3 target)
    {
        rig?.Clear(Track);
        foreach (var (i, name) in animNames.Index())
        {
            // The first animation starts at once and the others queue behind it, the last one
            // looping. A single name is played once, without a loop.
            if (i == 0) rig?.Play(Track, name);
            else rig?.Queue(Track, name, loop: i == animNames.Length - 1);
        }
        var start = Place;
        // The curve rises only half of LeapHeight above the middle of the way: from (0, 0) to (4,
        // 0) the control point is (2, 1), and the enemy passes (2, .5).
        var control = (start + target) / 2 + LeapHeight * Vector3.UnitY;
        motion?.SetUseGravity(false);
        var release = Override(unit, IGNOREIMPLUSE, true);
        var elapsed = 0f;
        while (elapsed < LeapSeconds)
        {
            yield return null;
            // A frozen, dizzy or held enemy stops leaping, but the steps after the loop still run:
            // gravity and impulses come back, and it is put on the target at once.
            if (unit.FrozenState || unit.VertigoState || unit.IsHoldState) break;
            elapsed += Time.Delta;
            Place = Arcs.Bezier(start, control, target, elapsed / LeapSeconds);
        }
        motion?.SetUseGravity(true);
        release();
        // The share in the loop isn't capped, so the last step may go past the end, as with .52 /
        // .5 = 1.04; this sets the exact place.
        Place = target;
        rig?.Clear(Track);
    }

    IEnumerator Blink(Vector3 target)
    {
        if (animNames is [var first, ..]) rig?.Play(Track, first);
        motion?.SetUseGravity(false);
        yield return Seconds(BlinkSeconds);
        Place = target;
        if (animNames is [.., var last]) rig?.Play(Track, last);
        motion?.SetUseGravity(true);
        yield return Seconds(BlinkSeconds);
        rig?.Clear(Track);
    }

    IEnumerator Walk(Vector3 target)
    {
        var walks = true;
        motion?.SetUseGravity(true);
        cancelWalk = StartFindWay(
            unit, target.XY(), unit.GetDefP("jumpspeed", 18f, noSec: true), unit.GetDefP("gravity", 45f, noSec: true),
            unit.GetDefP("movespeed", 3.5f, noSec: true), _ => walks = false, Show);
        // Ends at any result, reached or not, or after LongestWalk seconds. The cancel below then
        // stops a walk that ran out of time.
        for (var elapsed = 0f; walks && elapsed < LongestWalk; elapsed += Time.Delta) yield return null;
        cancelWalk?.Invoke();
        cancelWalk = null;
        Turn(-1);
        motion?.SetTargetSpeed(0, 0);
        rig?.Clear(Track);
    }

    void Show(FindWayMove.OperatorType operation)
    {
        if (operation is LeftMove or LeftJump) Turn(-1);
        else if (operation is RightMove or RightJump) Turn(1);
        switch (operation)
        {
            case Stop: rig?.Clear(Track); break;
            case LeftMove or RightMove: Keep(moveAnimName); break;
            case Fall: Keep(fallAnimName); break;
            // Jumps to either side come here: the jump animation plays once, and the fall
            // animation loops after it until another operation changes the track.
            default:
                if (jumpAnimName.Length > 0) rig?.Play(Track, jumpAnimName);
                if (fallAnimName.Length > 0) rig?.Queue(Track, fallAnimName, loop: true);
                break;
        }
    }

    void Keep(string loop)
    {
        // Leaves a loop that is already playing alone, since playing it anew for a repeated
        // operation would restart it.
        if (loop.Length > 0 && rig?.Playing(Track)?.Name != loop) rig?.Play(Track, loop, loop: true);
    }

    void Turn(int side)
    {
        if (canTurnTo) unit.Transform.Right = side * Vector3.UnitX;
    }
}
