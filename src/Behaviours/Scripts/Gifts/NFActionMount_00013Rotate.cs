using System.Numerics;

namespace Keepfall.Game;

/// <summary>The weathercock's bow.</summary>
public sealed class NFActionMount_00013Rotate : Component
{
    /// <summary>Called by name from the unit's tree.</summary>
    public void TrsLookAt(Vector3 unitPos) => Transform.Rotation = Heading.Along((unitPos - Transform.Position).XY());
}
