namespace Keepfall.Game;

/// <summary>A tab with a count on its red dot.</summary>
public sealed class ButCommonRedPointCountItem : ButCommonItem
{
    public Label redPointCountText = null!;

    public void SetRedPoint(int redPointCount)
    {
        redPointCountText.Text = redPointCount > 99 ? "99+" : redPointCount.ToString();
        SetRedPoint(redPointCount > 0);
    }
}
