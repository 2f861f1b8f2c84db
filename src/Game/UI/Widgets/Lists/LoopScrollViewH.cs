/*
 * Sets its base up for one sideways-scrolling row and lowers the default limit to 10.
 */
namespace Keepfall.Game;

/// <summary>Records side by side.</summary>
public sealed class LoopScrollViewH : LoopScrollView
{
    public LoopScrollViewH()
    {
        GroupLayout = Layout.Horizontal;
        HorizontalFit = true;
        Vertical = false;
        itemCount = 10;
    }
}
