using System.Numerics;

namespace Keepfall.Game;

/// <summary>The part of the screen at which the dragged skill can be aimed.</summary>
public sealed partial class NFController
{
    /// <summary>Where the pointer aimed last, on the screen.</summary>
    [RunTime] public Vector2 lastScreenPoint;

    // PENDING(player control): narrow the range by TargetBehandRole, and set lastScreenPoint in CheckCanTarget. NFCamera's mask reads both.
    public void CheckCanRange(out Vector2 min, out Vector2 max)
    {
        min = Vector2.Zero;
        max = Screen.Size;
    }
}
