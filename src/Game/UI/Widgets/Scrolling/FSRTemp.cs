namespace Keepfall.Game;

/// <summary>
/// Stands at an end of a <see cref="FlushScrollRect"/> and says what pulling there does. It takes up room only while rows are loaded, and else shows
/// beyond the end of the list.
/// </summary>
public sealed class FSRTemp : Component
{
    public Label label = null!;
    public SceneObject waitImg = null!;

    /// <summary>Holds both.</summary>
    public UiRect contents = null!;

    /// <summary>Shown at the lower end when there is nothing more.</summary>
    [RunTime] public string noData = "";

    bool upItem;

    public enum FSRTempStatus { None, Normal, WaitFlush, Down, NoData }

    public FSRTempStatus status { get; private set; }

    /// <summary>Its height while it takes up room; one has to pull this far.</summary>
    public float height { get; private set; }

    /// <param name="upItem">It stands above the first row.</param>
    public void SetType(bool upItem)
    {
        this.upItem = upItem;
        contents.Pivot = contents.AnchorMin = contents.AnchorMax = new(.5f, upItem ? 0 : 1);
        contents.AnchoredPosition = default;
        SetStatus(FSRTempStatus.Normal);
    }

    public void SetStatus(FSRTempStatus status)
    {
        if (this.status == status) return;
        this.status = status;
        var waits = status == FSRTempStatus.WaitFlush;
        label.Text = status switch
        {
            FSRTempStatus.WaitFlush => "加载中。。。",
            FSRTempStatus.Down => "释放加载",
            FSRTempStatus.NoData => noData,
            _ => upItem ? "下拉加载更多" : "上拉加载更多",
        };
        waitImg.Active = waits;
        Object.Rect.SetSize(Object.Rect.Size with { Y = waits ? height : 0 });
    }

    protected override void OnWake() => height = Object.Rect.Size.Y;
}
