using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// A list that asks for more rows when it is pulled beyond an end and let go, or when the wheel turns on there. Its owner answers
/// <see cref="OnUpFlash"/> and <see cref="OnDownFlash"/> with <see cref="Refill"/>.
/// </summary>
public sealed class FlushScrollRect : ScrollView
{
    /// <summary>What stands at both ends.</summary>
    public Template fsrTemp = null!;

    /// <summary>Shown at the lower end when there are no more rows.</summary>
    public string noData = "";

    /// <summary>There are rows before the first one, and after the last one.</summary>
    [RunTime] public bool upFlush, downFlush;

    FSRTemp? upTemp, downTemp;

    public event QelEvent? OnUpFlash, OnDownFlash;

    /// <summary>Waits until the list stands still, and brings it to the given number of rows.</summary>
    /// <param name="create">Makes a row.</param>
    /// <param name="load">Fills the row with the given number.</param>
    /// <param name="above">Rows were put before the first one; those in view stay where they are.</param>
    public IEnumerator Refill(int rows, Func<SceneObject> create, Action<int, SceneObject> load, bool above = false)
    {
        while (Velocity.Y != 0 || Dragging) yield return null;
        var before = Content.Size.Y;
        ClearTemp();
        Content.Object.ResetChildrenCount(rows, create);
        for (var i = 0; i < rows; i++) load(i, Content.Object.Child(i));
        FlushData();
        if (above) Content.AnchoredPosition += new System.Numerics.Vector2(0, Content.Size.Y - before);
        Stop();
    }

    /// <summary>Takes both markers out of the content, so that it has only rows.</summary>
    public void ClearTemp()
    {
        upTemp.Live()?.Object.SetParent(null);
        downTemp.Live()?.Object.SetParent(null);
    }

    /// <summary>Puts the markers at the ends, ready for the next pull; also after rows couldn't be loaded.</summary>
    public void FlushData()
    {
        upTemp = Place(upTemp, isUp: true);
        upTemp.Object.Active = upFlush;
        downTemp = Place(downTemp, isUp: false);
        if (!downFlush) downTemp.SetStatus(FSRTemp.FSRTempStatus.NoData);
        Content.FlushSize();
    }

    public override void OnDrag(PointerEvent e)
    {
        base.OnDrag(e);
        ShowPull(upTemp, upFlush, Pulled(isUp: true));
        ShowPull(downTemp, downFlush, Pulled(isUp: false));
    }

    public override void OnEndDrag(PointerEvent e)
    {
        var (up, down) = (Pulled(isUp: true), Pulled(isUp: false));
        base.OnEndDrag(e);
        if (up) AskForMore(isUp: true);
        else ShowPull(upTemp, upFlush, pulled: false);
        if (down) AskForMore(isUp: false);
        else ShowPull(downTemp, downFlush, pulled: false);
    }

    public override void OnWheel(PointerEvent e)
    {
        base.OnWheel(e);
        if (e.Wheel.Y > 0 && Beyond(isUp: true) > -1) AskForMore(isUp: true);
        if (e.Wheel.Y < 0 && Beyond(isUp: false) > -1) AskForMore(isUp: false);
    }

    protected override void OnDestroy()
    {
        upTemp.Live()?.Object.Destroy();
        downTemp.Live()?.Object.Destroy();
    }

    static void ShowPull(FSRTemp? marker, bool more, bool pulled)
    {
        if (more && marker is not { status: FSRTemp.FSRTempStatus.WaitFlush })
            marker?.SetStatus(pulled ? FSRTemp.FSRTempStatus.Down : FSRTemp.FSRTempStatus.Normal);
    }

    /// <summary>The marker is pulled out of the list's edge by more than its height.</summary>
    bool Pulled(bool isUp) => (isUp ? upTemp : downTemp) is { } marker && Beyond(isUp) > marker.height;

    /// <summary>How far the end of the rows stands inside the view; negative while there are rows beyond it.</summary>
    float Beyond(bool isUp)
    {
        var (view, content) = (View.Area, ContentArea);
        // Few rows stand at the top, with room below.
        return isUp ? view.Max.Y - content.Max.Y : Math.Min(content.Min.Y - view.Min.Y, content.Max.Y - view.Max.Y);
    }

    void AskForMore(bool isUp)
    {
        if (!(isUp ? upFlush : downFlush) || (isUp ? upTemp : downTemp) is not { status: not FSRTemp.FSRTempStatus.WaitFlush } marker) return;
        marker.SetStatus(FSRTemp.FSRTempStatus.WaitFlush);
        Content.FlushSize();
        (isUp ? OnUpFlash : OnDownFlash)?.Invoke();
    }

    FSRTemp Place(FSRTemp? marker, bool isUp)
    {
        if (marker.Live() is not { } placed)
        {
            placed = fsrTemp.Create(Content.Object).Get<FSRTemp>()!;
            placed.noData = noData;
        }
        placed.Object.SetParent(Content.Object);
        placed.SetType(isUp);
        if (isUp) placed.Object.MoveFirst();
        else placed.Object.MoveLast();
        return placed;
    }
}
