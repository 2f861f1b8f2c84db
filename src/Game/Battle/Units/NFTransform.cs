namespace Keepfall.Game;

/// <summary>The motion of a unit.</summary>
public sealed class NFTransform
{
    /// <summary>How exactly the two clients keep a unit's place alike.</summary>
    public static byte perfectSync = 21;
}
