using System.Collections;

namespace Keepfall.Game;

/// <summary>Moves its unit towards this client's camera, two steps after its start.</summary>
public sealed class NFActionMount_30220Transform : UnitScript
{
    protected override void Begin() => Run(MyTask());

    IEnumerator MyTask()
    {
        yield return null;
        yield return null;
        Transform.SetPosZ(ViewDepth.Towards(1));
    }
}
