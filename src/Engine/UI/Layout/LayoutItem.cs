using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Says how layouts treat an object, where its contents don't say it.</summary>
public sealed class LayoutItem : Component
{
    /// <summary>The size it wants; 0 leaves an axis to its contents.</summary>
    public Vector2 Size { get; set; }

    /// <summary>Its share of the room that is left along a row or column.</summary>
    public float Grow { get; set; }

    /// <summary>Groups pass over it: it stays where it is.</summary>
    public bool Ignored { get; set; }
}
