using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Shows its object and all below it only inside a shape. Nested masks show what is inside all of them.</summary>
public abstract class Mask : Component
{
    /// <summary>Adds the shape as convex pieces that don't overlap: four corners each, clockwise, in the object's own space.</summary>
    internal abstract void AddPieces(List<Vector2> corners);

    private protected override void RunningChanged() => VisualTree.Changed();
}
