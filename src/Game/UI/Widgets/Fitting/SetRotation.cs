using System.Numerics;

namespace Keepfall.Game;

/// <summary>Keeps a fixed world rotation, whatever its parents do.</summary>
public sealed class SetRotation : Component
{
    /// <summary>In degrees, about each axis.</summary>
    public Vector3 rotation;

    protected override void OnLateFrame() => Transform.WorldAngles = rotation;
}
