/*
 * One endless coroutine polls the request flag and runs a whole cycle for it: up, hold, down. The
 * flags on the unit are its only link to whoever asks for a shot.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>At "等待结束" raises the mortar towards "目标位置", holds it there with "瞄准完成" set, and lowers it again.</summary>
[Needs("等待结束", "目标位置", "瞄准完成")]
public sealed class NFActionMount_00017Aim : UnitScript
{
    const float TurnSeconds = 2, HoldSeconds = 1;

    /// <summary>The barrel.</summary>
    public Transform opTrans = null!;

    protected override void Begin()
    {
        Tilt(0);
        RunFrames(AimTask());
    }

    IEnumerator AimTask()
    {
        while (true)
        {
            yield return null;
            if (!Need<bool>("等待结束")) continue;
            var way = Need<Vector3>("目标位置") - unit.GetInfo()!.attPos;
            // Mirroring x gives both sides the same tilt: a target 3 ahead and 3 up is 45 degrees
            // for either.
            var angle = float.RadiansToDegrees(MathF.Atan2(way.Y, unit.team?.type == TeamType.Left ? way.X : -way.X));
            yield return Turn(0, angle);
            unit.SetP("瞄准完成", true);
            yield return new WaitSeconds(HoldSeconds);
            yield return Turn(angle, 0);
            unit.SetP("瞄准完成", false);
            // Cleared last, so a request repeated during the cycle starts no second one.
            unit.SetP("等待结束", false);
        }
    }

    IEnumerator Turn(float from, float to)
    {
        var timer = 0f;
        while (timer < TurnSeconds)
        {
            yield return null;
            timer += Time.Delta;
            // The cap makes the last step end exactly on the target angle, though the timer
            // overshoots.
            Tilt(float.Lerp(from, to, MathF.Min(timer / TurnSeconds, 1)));
        }
    }

    void Tilt(float degrees) => opTrans.LocalAngles = opTrans.LocalAngles.SetZ(degrees);
}
