namespace Keepfall.Game;

/// <summary>Records one below the other.</summary>
public sealed class LoopScrollViewV : LoopScrollView
{
    public LoopScrollViewV() => (GroupLayout, VerticalFit, Horizontal) = (Layout.Vertical, true, false);
}
