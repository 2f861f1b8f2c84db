using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A spark burns out a short way from where it started. Each client ends it by itself.</summary>
public sealed class NFActionMount_300560Control : UnitScript
{
    const float Reach = 3.5f;

    protected override void Begin() => Run(MainTask());

    IEnumerator MainTask()
    {
        var start = Transform.Position;
        do yield return null;
        while (Vector3.Distance(Transform.Position, start) < Reach);
        unit.MyDestroy(NFDestroyEvent.OfItself(unit));
    }
}
