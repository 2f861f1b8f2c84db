using System.Numerics;

namespace Keepfall.Game;

/// <summary>A ring of views at fixed positions, turned by a drag or by a tap on a view. The view at local height 0 is the selected one.</summary>
public sealed class CircleScrollRect : Component, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>The drag distance that a tap stands for.</summary>
    const float Interval_Y = 18;

    /// <summary>The local x at which the top view hides while the wheel turns up.</summary>
    const float TuckedX = 65;

    /// <summary>A step is complete when a view is this near to the height of its next position.</summary>
    const float CloseEnough = 1;

    static readonly Property<CircleScrollRect, float> tapDrag = new(static _ => 0, static (wheel, distance) => wheel.ShiftList(distance));

    public CircleScrollRectItemBase[] listItems = [];
    public Label? content;

    /// <summary>The drag distance of one step, in canvas units.</summary>
    public float oneShiftThreshold = 90;
    public bool horizontal;

    /// <summary>Rest positions for the first views; the others rest where they are.</summary>
    public Vector3[] itemPostions = [];

    /// <summary>Raised with the index of the entry that a step has brought to the centre.</summary>
    public event QelEvent<int>? OnSelect;

    Vector2 dragStartPostion;
    Tween tapStep;
    bool dragging;

    /// <summary>The direction in which the views are off their rest positions: 1 towards the last, -1 towards the first, 0 at rest.</summary>
    int needAdjust;

    int Axis => horizontal ? 0 : 1;

    public void Init()
    {
        foreach (var (view, position) in listItems.Zip(itemPostions)) view.Transform.LocalPosition = position;
        listItems = [.. listItems.OrderByDescending(view => view.Transform.LocalPosition[Axis])];
        itemPostions = Array.ConvertAll(listItems, static view => view.Transform.LocalPosition);
        var count = listItems.Length;
        foreach (var (id, view) in listItems.Index())
        {
            view.SetItemConfig(id, listItems[(id + 1) % count], listItems[(id + count - 1) % count]);
            view.Get<Button>()?.Clicked += () => AutoMoveAllItem(view);
        }
        RefreshContentListLength();
        GetCurrPointItem();
    }

    public void RefreshContentListLength()
    {
        foreach (var view in listItems) view.RefreshContentListLength(listItems.Length);
    }

    public void OnBeginDrag(PointerEvent e)
    {
        tapStep.Stop(complete: true);
        dragging = true;
        dragStartPostion = PointOf(e);
    }

    public void OnDrag(PointerEvent e)
    {
        var point = PointOf(e);
        if (ShiftList((point - dragStartPostion)[Axis])) dragStartPostion = point;
    }

    public void OnEndDrag(PointerEvent e)
    {
        dragging = false;
        AdjustLocation();
    }

    protected override void OnStart() => Init();

    void GetCurrPointItem()
    {
        foreach (var view in listItems) view.UpdateShow(IsCentred(view));
    }

    Vector2 PointOf(PointerEvent e) => e.Camera is { } camera && camera.ScreenToLocal(Transform, e.Position, out var local) ? local : dragStartPostion;

    bool IsCentred(CircleScrollRectItemBase view) => MathF.Abs(view.Transform.LocalPosition[Axis]) < .01f;

    /// <summary>Turns one step, so that the tapped view comes nearer to the centre.</summary>
    void AutoMoveAllItem(CircleScrollRectItemBase view)
    {
        if (dragging || tapStep.Active || IsCentred(view)) return;
        var distance = -MathF.CopySign(Interval_Y, view.Transform.LocalPosition[Axis]);
        tapStep = this.Tween(tapDrag, distance, .3f).WhenDone(AdjustLocation);
    }

    /// <summary>Moves the views from their rest positions by a drag distance. Returns true if that completes a step.</summary>
    bool ShiftList(float delta)
    {
        if (listItems.Length < 2 || delta == 0) return false;
        needAdjust = delta < 0 ? 1 : -1;
        var part = MathF.Abs(delta) / oneShiftThreshold;
        foreach (var view in listItems)
        {
            var (rest, target) = (itemPostions[view.currPosIndex], view.currPosIndex + needAdjust);
            if (target < 0 || target >= listItems.Length)
            {
                view.Transform.LocalPosition = target < 0 && !horizontal ? rest with { X = TuckedX } : rest;
                continue;
            }
            var aim = itemPostions[target];
            var place = horizontal ? Vector3.Lerp(rest, aim, part) : Arcs.Slerp(rest, aim, part);
            if (part >= 1 || !horizontal && MathF.Abs(place.Y - aim.Y) < CloseEnough)
            {
                ShiftOneTime(needAdjust);
                return true;
            }
            view.Transform.LocalPosition = place;
        }
        return false;
    }

    /// <summary>A step that has begun is always completed.</summary>
    void AdjustLocation()
    {
        if (needAdjust != 0) ShiftOneTime(needAdjust);
        GetCurrPointItem();
        if (Array.Find(listItems, IsCentred) is { } selected) OnSelect?.Invoke(selected.contentListIndex);
    }

    void ShiftOneTime(int way)
    {
        needAdjust = 0;
        foreach (var view in listItems)
        {
            var target = view.currPosIndex + way;
            view.currPosIndex = (target + listItems.Length) % listItems.Length;
            view.Transform.LocalPosition = itemPostions[view.currPosIndex];
            if (target < 0) view.UpdateToNextContent();
            else if (target == listItems.Length) view.UpdateToPrevContent();
        }
    }
}
