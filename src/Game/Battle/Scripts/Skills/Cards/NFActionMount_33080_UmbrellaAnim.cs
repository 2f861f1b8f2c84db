using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Throws its unit back and up, spinning about its heart, and destroys it when it has fallen out of sight.</summary>
public sealed class NFActionMount_33080_UmbrellaAnim : UnitScript
{
    const float Seconds = 5, Gravity = 16, DegreesPerSecond = 1300;

    /// <summary>Start speed along each axis.</summary>
    public float DefaultSpeed = 15;

    public bool DontSetRotate;

    protected override void Begin() => RunFrames(Fall());

    IEnumerator Fall()
    {
        var (body, heart) = (unit.Transform, unit.heart!);
        var velocity = new Vector3(unit.team?.type == TeamType.Left ? -1 : 1, 1, 0) * DefaultSpeed;
        // Visuals must not draw from the fight's random generator.
        var spin = DontSetRotate ? 0 : MathF.CopySign(float.Lerp(.5f, 1.1f, Random.Shared.NextSingle()) * DegreesPerSecond, velocity.X);
        var pivot = body.Position;
        for (var left = Seconds; left > 0; left -= Time.Delta)
        {
            velocity.Y -= Gravity * Time.Delta;
            pivot += velocity * Time.Delta;
            body.TurnInWorld(new(0, 0, spin * Time.Delta));
            body.Position += pivot - heart.Position;
            yield return null;
        }
        unit.MyDestroy(NFDestroyEvent.OfItself(unit));
    }
}
