using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Overrides how layout groups treat this object.</summary>
public sealed class LayoutItem : Component
{
    /// <summary>Preferred size; 0 on an axis leaves it to the contents.</summary>
    public Vector2 Size { get; set; }

    /// <summary>Weight by which it shares the spare length of a row or column.</summary>
    public float Grow { get; set; }

    /// <summary>Layout groups leave it where it is.</summary>
    public bool Ignored { get; set; }
}
