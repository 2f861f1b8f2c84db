namespace Keepfall.Game;

/// <summary>Requests a list's next page when the player pulls its end up, or reaches it with the wheel.</summary>
public sealed class RCScrollFlushController : Component, IDrag, IEndDrag, IWheel
{
    /// <summary>The share of the view that must be empty below the list's end.</summary>
    const float Pull = .25f;

    bool isFlush, isCanFlush, atLastPage;

    /// <summary>The wheel was turned towards the end, which the list may still be gliding to.</summary>
    bool wheeled;

    public ScrollView scrollRect = null!;
    public Label flushDataTip = null!;

    /// <summary>The next page is wanted. The handler calls <see cref="Loaded"/> with the answer.</summary>
    public event QelEvent? FlushData;

    /// <summary>The empty share of the view below the list's end; negative while more of the list lies below.</summary>
    float Gap => 1 - (scrollRect.Content.Size.Y - scrollRect.Content.AnchoredPosition.Y) / scrollRect.Object.Rect.Size.Y;

    /// <summary>Call this when the list is filled anew.</summary>
    public void FlushScrollInfo()
    {
        isFlush = isCanFlush = atLastPage = wheeled = false;
        flushDataTip.Text = "";
    }

    /// <param name="count">The page's length; null when the call failed.</param>
    public void Loaded(int? count)
    {
        FlushScrollInfo();
        atLastPage = count == 0;
        if (atLastPage) ZUITool.instance?.ShowMessage("没有更多信息了");
    }

    public void OnDrag(PointerEvent e)
    {
        wheeled = false;
        if (isFlush) return;
        isCanFlush = Gap > Pull && e.Position.Y > e.PressPosition.Y;
        flushDataTip.Text = isCanFlush ? "松手获取更多" : Gap > 0 ? "上拉获取更多" : "";
    }

    public void OnEndDrag(PointerEvent e)
    {
        flushDataTip.Text = "";
        if (isCanFlush) Ask();
    }

    public void OnWheel(PointerEvent e) => wheeled = e.Wheel.Y < 0;

    protected override void OnFrame()
    {
        if (wheeled && !isFlush && !atLastPage && Gap > -Pull) Ask();
    }

    void Ask()
    {
        isCanFlush = wheeled = false;
        isFlush = true;
        if (atLastPage) Loaded(0);
        else FlushData?.Invoke();
    }
}
