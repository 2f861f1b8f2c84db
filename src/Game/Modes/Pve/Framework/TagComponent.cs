namespace Keepfall.Game;

/// <summary>Marks a point in an entity's template.</summary>
public sealed class TagComponent : Component
{
    public PosType type;

    /// <summary>Tells points of the same type apart; the first is 0.</summary>
    public int index;
}
