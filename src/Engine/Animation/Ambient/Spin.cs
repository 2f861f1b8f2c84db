using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Rotates continuously: windmill sails, cogs, rays behind a prize, coins.</summary>
public class Spin : Component
{
    /// <summary>Degrees a second, counter-clockwise.</summary>
    public float Speed { get; set; } = -30;

    public Vector3 Axis { get; set; } = Vector3.UnitZ;

    /// <summary>Override to vary the speed.</summary>
    protected virtual float SpeedNow => Speed;

    protected override void OnMotion()
    {
        var turn = Angles.FromEuler(Axis * (SpeedNow * Time.Delta));
        // Normalised, or rounding errors would build up over hours.
        Transform.LocalRotation = Quaternion.Normalize(Transform.LocalRotation * turn);
    }
}
