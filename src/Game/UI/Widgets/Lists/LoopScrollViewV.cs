namespace Keepfall.Game;

/// <summary>Records one below the other.</summary>
public sealed class LoopScrollViewV : LoopScrollView
{
    public LoopScrollViewV()
    {
        GroupLayout = Layout.Vertical;
        VerticalFit = true;
        Horizontal = false;
    }
}
