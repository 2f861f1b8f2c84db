using System.Numerics;

namespace Keepfall.Game;

/// <summary>Turns a part of a unit, such as a barrel, toward a point for one step. A tree that aims runs this node in every step.</summary>
public sealed class NFA_SingleRotateTo : NFInstantAction
{
    /// <summary>An axis; R is its opposite.</summary>
    public enum Lookat { X, Y, Z, RX, RY, RZ }

    /// <inheritdoc cref="Lookat"/>
    public enum Zhou { X, Y, Z, RX, RY, RZ }

    static readonly Vector3[] axes = [Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitX, -Vector3.UnitY, -Vector3.UnitZ];

    [NFReads<Transform>(Needed = true)] public string? opUnitTrans;
    [NFReads<Vector3>(Needed = true)] public string? targetPos;

    /// <summary>The part's axis that is to point at the target.</summary>
    [NFParam] public Lookat lookAt;

    /// <summary>The part's axis that it turns about.</summary>
    [NFParam] public Zhou rotateZhou;

    /// <summary>The parent's direction from which angles are measured.</summary>
    [NFParam] public Zhou angleZhou;

    /// <summary>Lowest and highest angle, in degrees.</summary>
    [NFParam] public Vector2 limitAngle;

    /// <summary>Degrees a second.</summary>
    [NFFormula] public string? speed;

    /// <summary>Gets the degrees that are still to turn.</summary>
    [NFWrites<float>] public string? outEndAngle;

    /// <summary>Gets the part's angles in the world.</summary>
    [NFWrites<Vector3>] public string? outAngle;

    protected override void Run(object? arg)
    {
        if (Read<Transform>(opUnitTrans).Live() is not { } part) return;
        var frame = part.Parent ?? part;
        var current = AngleOf(part.DirectionToWorld(Axis((int)lookAt)), frame);
        var wanted = AngleOf((Read<Vector3>(targetPos) - part.Position).SetZ(0), frame);
        var due = (wanted > limitAngle.Y ? limitAngle.Y : MathF.Max(wanted, limitAngle.X)) - current;
        var turn = MathF.CopySign(MathF.Min(MathF.Abs(due), Evaluate(speed) * QelFixedUpdateManager.deltaTime), due);
        if (turn != 0) part.LocalRotation *= Angles.About(Axis((int)rotateZhou), turn);
        Write(outEndAngle, MathF.Abs(due - turn));
        Write(outAngle, part.WorldAngles);
    }

    static Vector3 Axis(int index) => (uint)index < axes.Length ? axes[index] : default;

    /// <summary>The signed angle from the reference to a direction in the world, in the plane across the turning axis.</summary>
    float AngleOf(Vector3 direction, Transform frame)
    {
        var normal = Vector3.Abs(Axis((int)rotateZhou));
        var inPlane = Vector3.One - normal;
        var from = Axis((int)angleZhou) * inPlane;
        var to = frame.DirectionFromWorld(direction) * Vector3.CopySign(inPlane, frame.WorldScale);
        if (from.Unit() == default || to.Unit() == default) return 0;
        var sine = Vector3.Dot(Vector3.Cross(from, to), normal);
        return float.RadiansToDegrees(MathF.Atan2(MathF.Abs(sine), Vector3.Dot(from, to))) * (sine < 0 ? -1 : 1);
    }
}
