namespace Keepfall.Game;

/// <summary>A single-line recycling list that shows at most <see cref="itemCount"/> records.</summary>
public abstract class LoopScrollView : VScrollLoopLayout
{
    public int itemCount = 200;

    /// <summary>Shows these records from the first one on.</summary>
    public void Load(IEnumerable<object> data)
    {
        Stop();
        SetDataList(data.Take(itemCount));
        Content.AnchoredPosition = default;
    }
}
