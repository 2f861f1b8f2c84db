namespace Keepfall.Engine;

/// <summary>Turns on and on: the sails of a windmill, cogs, rays behind a prize.</summary>
public sealed class Spin : Component
{
    /// <summary>Degrees a second, counter-clockwise.</summary>
    public float Speed { get; set; } = -30;

    protected override void OnMotion() => Transform.LocalAngles = Transform.LocalAngles with { Z = Transform.LocalAngles.Z + Speed * Time.Delta };
}
