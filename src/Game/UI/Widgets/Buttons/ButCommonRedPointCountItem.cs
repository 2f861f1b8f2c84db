namespace Keepfall.Game;

/// <summary>A tab that says how many things there are to do.</summary>
public sealed class ButCommonRedPointCountItem : ButCommonItem
{
    public Label redPointCountText = null!;

    public void SetRedPoint(int redPointCount)
    {
        redPointCountText.Text = redPointCount > 99 ? "99+" : redPointCount.ToString();
        SetRedPoint(redPointCount > 0);
    }
}
