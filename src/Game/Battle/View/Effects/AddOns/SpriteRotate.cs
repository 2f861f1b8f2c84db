using System.Numerics;

namespace Keepfall.Game;

/// <summary>Spins a part of a unit, the other way round for the right team.</summary>
public sealed class SpriteRotate : Component
{
    public enum Zhou
    {
        X轴,
        Y轴,
        Z轴,
    }

    Quaternion startRotate;

    public Zhou zhou;

    /// <summary>Degrees a second.</summary>
    public float speed = 360;

    public bool canRotate;

    /// <summary>Used when there is none above or below this object.</summary>
    public NFUnit? unit;

    /// <summary>Turns a part about one of its own axes: clockwise, unless its unit is on the right team.</summary>
    public static void Turn(Transform part, Zhou axis, NFUnit unit, float degrees)
    {
        var turn = Vector3.Zero;
        turn[(int)axis] = unit.team is { type: TeamType.Right } ? degrees : -degrees;
        part.Turn(turn);
    }

    protected override void OnWake() => startRotate = Transform.LocalRotation;

    protected override void OnStart()
    {
        unit = Object.FindAbove<NFUnit>() ?? Object.FindBelow<NFUnit>() ?? unit;
        unit?.OnMyStart += _ => Transform.LocalRotation = startRotate;
    }

    protected override void OnFrame()
    {
        if (canRotate && unit.IsLive()) Turn(Transform, zhou, unit, speed * Time.Delta);
    }
}
