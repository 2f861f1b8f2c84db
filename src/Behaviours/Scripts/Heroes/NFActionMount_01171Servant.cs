/*
 * Steers by setting a target speed each frame until the target is near in the XY plane, then
 * halts, waits and sends "FlyToOver". The same name, when it comes in as a notice, stops the
 * flight routine.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>At "FlyTo", flies to "目标位置", waits there, and answers "FlyToOver".</summary>
[Needs("目标位置")]
public sealed class NFActionMount_01171Servant : UnitScript<NFServant>
{
    const float Speed = 5, Reach = .5f;

    QelRoutine? flyTask;

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "FlyTo") Run(ref flyTask, Fly(Need<Vector3>("目标位置"), Need<float>(tree, "初始等待时间")));
        else if (name == "FlyToOver") flyTask?.Stop();
    }

    IEnumerator Fly(Vector3 target, float wait)
    {
        while (true)
        {
            var way = (target - Transform.Position).XY();
            // Leaving the loop here also keeps a zero vector from Normalize, which would give NaN.
            if (way.Length() < Reach) break;
            var velocity = Vector2.Normalize(way) * Speed;
            unit.trans?.SetTargetSpeed(velocity.X, velocity.Y);
            yield return null;
        }
        // Clears the last speed before the wait, so that it isn't kept after arrival.
        unit.trans?.SetTargetSpeed(0, 0);
        yield return QelWaitTime.Wait(wait);
        unit.NoticeToTreeEvent("FlyToOver", null);
    }
}
