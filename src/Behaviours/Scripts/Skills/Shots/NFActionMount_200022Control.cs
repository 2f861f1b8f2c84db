using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The plunger stays on the spot of its carrier where it landed.</summary>
public sealed class NFActionMount_200022Control : ClingingShot
{
    QelRoutine? coro;

    protected override void Attached()
    {
        coro?.Stop();
        coro = Life.Run(this, MyTask(Transform.LocalPosition));
    }

    IEnumerator MyTask(Vector3 localPos)
    {
        while (Clings)
        {
            Transform.LocalPosition = localPos;
            unit.trans?.SetTargetSpeed(0, 0);
            yield return null;
        }
    }
}
