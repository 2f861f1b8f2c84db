using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// Moves the node's unit toward a point that may change, until the tree goes on. With the unit's "角度限制" on, the point is kept between the two
/// angles of "角度限制范围", as seen from height 0 at the unit's creator.
/// </summary>
public sealed class NFA_GetFollowMouseClickPos : NFTimedAction
{
    /// <summary>The unit stops within this distance of the point.</summary>
    const float Arrived = .1f;

    [NFReads<Vector3>(Needed = true)] public string? mouseClickPos;

    /// <summary>Units a second; read at the start.</summary>
    [NFReads<float>(Needed = true)] public string? followSpeed;

    /// <summary>Gets the unit's position in every step.</summary>
    [NFWrites<Vector3>] public string? posCollector;

    Vector3 position;
    float speed;
    Vector2? angleBand;

    protected override void Begin()
    {
        speed = Read<float>(followSpeed);
        position = unit.GetInfo()!.position;
        angleBand = unit.GetDefP("角度限制", false) ? unit.GetP<Vector2>("角度限制范围") : null;
        StartTicking(unit);
    }

    protected override void Tick()
    {
        var way = Limited(Read<Vector3>(mouseClickPos)) - position;
        if (way.Length() > Arrived) position += way.Unit() * speed * StepLength;
        unit.GetInfo()!.setPosition = position;
        Write(posCollector, position);
    }

    Vector3 Limited(Vector3 point)
    {
        if (angleBand is not { } band || unit.creater is not { } creator) return point;
        var width = MathF.Abs(creator.position.X - point.X);
        var (low, high) = (width * float.TanPi(band.X / 180), width * float.TanPi(band.Y / 180));
        return point.SetY(point.Y < low ? low : MathF.Min(point.Y, high));
    }
}
