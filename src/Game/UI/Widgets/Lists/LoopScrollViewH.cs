namespace Keepfall.Game;

/// <summary>Records side by side.</summary>
public sealed class LoopScrollViewH : LoopScrollView
{
    public LoopScrollViewH() => (GroupLayout, HorizontalFit, Vertical, itemCount) = (Layout.Horizontal, true, false, 10);
}
