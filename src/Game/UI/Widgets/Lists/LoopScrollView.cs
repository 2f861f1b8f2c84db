namespace Keepfall.Game;

/// <summary>A recycling list of records in one line, of which it shows the first ones.</summary>
public abstract class LoopScrollView : VScrollLoopLayout
{
    /// <summary>The most that it shows.</summary>
    public int itemCount = 200;

    /// <summary>Shows these records from the first one on.</summary>
    public void Load(IEnumerable<object> data)
    {
        Stop();
        SetDataList(data.Take(itemCount));
        Content.AnchoredPosition = default;
    }
}
