using System.Numerics;

namespace Keepfall.Game;

/// <summary>Two points that a template keeps for other components.</summary>
public sealed class BezierLine : Component
{
    public Vector3 p0, p1;
}
