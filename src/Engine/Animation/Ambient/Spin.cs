using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Turns on and on: the sails of a windmill, cogs, rays behind a prize, coins about their upright axis.</summary>
public class Spin : Component
{
    /// <summary>Degrees a second, counter-clockwise.</summary>
    public float Speed { get; set; } = -30;

    public Vector3 Axis { get; set; } = Vector3.UnitZ;

    /// <summary>The speed at this moment.</summary>
    protected virtual float SpeedNow => Speed;

    // Kept at length 1: rounding would add up over the hours.
    protected override void OnMotion() => Transform.LocalRotation = Quaternion.Normalize(Transform.LocalRotation * Angles.FromEuler(Axis * (SpeedNow * Time.Delta)));
}
