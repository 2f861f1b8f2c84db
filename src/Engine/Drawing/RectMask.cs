namespace Keepfall.Engine;

/// <summary>Shows what lies below it in the tree only inside its own rectangle. Masks in masks show what is inside all of them.</summary>
public sealed class RectMask : Component
{
    private protected override void RunningChanged() => VisualTree.Changed();
}
