namespace Keepfall.Game;

/// <summary>The background of the fight.</summary>
// PENDING(hud): only what the fight calls.
public sealed class BgLoad : Component
{
    /// <summary>The shape of the masks that darken the background.</summary>
    public static Sprite? sprite;
}
