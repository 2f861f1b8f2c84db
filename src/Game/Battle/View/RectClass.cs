namespace Keepfall.Game;

/// <summary>A rectangle that a template keeps for other components.</summary>
public sealed class RectClass : Component
{
    public Area rect;
}
