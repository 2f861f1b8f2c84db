namespace Keepfall.Game;

/// <summary>What the tutorial draws over the game.</summary>
[Placeholder("tutorial")]
public sealed class NoviceCanvas : Component
{
    /// <summary>Covers the screen and takes all clicks while it shows.</summary>
    public SceneObject? mask;
}
