using System.Numerics;

namespace Keepfall.Game;

/// <summary>Moves out to a distance from where it began, then circles that point.</summary>
public sealed class NFActionMount_EffectMove : Component
{
    const float Tolerance = .3f, RadialSpeed = 100;

    /// <summary>Degrees.</summary>
    public float initAngle;

    /// <summary>In the parent's units.</summary>
    public float distance;

    /// <summary>Degrees a second.</summary>
    public float rotateAngle;

    /// <summary>Local, so that the circle goes along when a pooled parent is used elsewhere.</summary>
    Vector3 initPos;

    float radius;

    protected override void OnStart()
    {
        Transform.Turn(new(0, 0, initAngle));
        initPos = Transform.LocalPosition;
    }

    protected override void OnFrame()
    {
        var gap = distance - radius;
        if (MathF.Abs(gap) > Tolerance) radius += Math.Clamp(gap, -RadialSpeed * Time.Delta, RadialSpeed * Time.Delta);
        else Transform.Turn(new(0, 0, rotateAngle * Time.Delta));
        Transform.LocalPosition = initPos + Vector3.Transform(Vector3.UnitX, Transform.LocalRotation) * radius;
    }
}
