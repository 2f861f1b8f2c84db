using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Throws its unit back and up, spinning about its heart, and destroys it when it has fallen out of sight.</summary>
public sealed class NFActionMount_33080_UmbrellaAnim : UnitScript
{
    /// <summary>Start speed along each axis.</summary>
    public float DefaultSpeed = 15;

    public bool DontSetRotate;

    protected override void Begin() => RunFrames(Fall());

    IEnumerator Fall()
    {
        var velocity = new Vector3(unit.team?.type == TeamType.Left ? -1 : 1, 1, 0) * DefaultSpeed;
        var flight = new Tumbling(unit, velocity, new Random(unit.id), spins: !DontSetRotate);
        var pivot = unit.Transform.Position;
        for (var left = Tumbling.Seconds; left > 0; left -= Time.Delta)
        {
            pivot = flight.Step(pivot);
            yield return null;
        }
        unit.MyDestroy(NFDestroyEvent.OfItself(unit));
    }
}
