using System.Numerics;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>What part of the map the player sees, and how large.</summary>
public sealed partial class BigMapWidget
{
    const float StartZoom = 1.25f, SmallestZoom = 2, WheelStep = .1f;

    /// <summary>Cells around the view whose things are shown too, since castles are taller than their cells.</summary>
    const int Margin = 2;

    /// <summary>The map, which scrolls within <see cref="bgController"/>.</summary>
    public UiRect showPanel = null!;

    public BigMapBgController bgController = null!;

    /// <summary>How many units of the map are one of the screen.</summary>
    public Slider bigMapScaleSlider = null!;

    /// <summary>The place on the map that stays where it is while the zoom changes; null for the middle of the view.</summary>
    Vector2? zoomAround;

    (GridPos From, GridPos To) shown;

    /// <summary>The view moves by itself, so the player can't.</summary>
    public bool ChangeAnimRunning
    {
        get => !bgController.Horizontal;
        private set => bgController.Horizontal = bgController.Vertical = !value;
    }

    float Scale => 1 / bigMapScaleSlider.Value;

    Vector2 View => (bgController.Viewport ?? bgController.Object.Rect).Size;

    public void ZoomIn() => bigMapScaleSlider.Value -= WheelStep;

    public void ZoomOut() => bigMapScaleSlider.Value += WheelStep;

    /// <summary>The nearest position of the map at which it fills the view.</summary>
    public Vector2 GetCurrentShowCenterRange(Vector2 pos)
    {
        var limit = Vector2.Max(BigMapWidgetTools.MapSize * Scale - View, default) / 2;
        return Vector2.Clamp(pos, -limit, limit);
    }

    /// <summary>Brings a place on the map into the middle of the view, as far as the map reaches.</summary>
    public Tween MoveToTargetPos(Vector2 place, float moveTime, Ease ease = Ease.QuadOut)
    {
        ChangeAnimRunning = true;
        showPanel.StopTweens();
        bgController.Stop();
        return showPanel.Tween(Prop.Anchored, GetCurrentShowCenterRange(-place * Scale), moveTime).With(ease).WhenDone(() => ChangeAnimRunning = false);
    }

    /// <summary>Whether the player sees a cell with some room round it, or as much as the map has there.</summary>
    public bool IsNearMiddle(GridPos cell)
    {
        var way = Vector2.Abs(GetCurrentShowCenterRange(-BigMapWidgetTools.PlaceOf(cell) * Scale) - showPanel.AnchoredPosition);
        return way.X < View.X / 4 && way.Y < View.Y / 4;
    }

    public Tween MoveToRect(LatticeMapData thing) => MoveToTargetPos(BigMapWidgetTools.PlaceOf(thing), 1);

    public void JumpToHeroPos()
    {
        showPanel.StopTweens();
        showPanel.AnchoredPosition = GetCurrentShowCenterRange(-BigMapWidgetTools.PlaceOf(Player.GetBigMapCurrentPos()) * Scale);
        ChangeAnimRunning = false;
        FlushScrollFunc();
    }

    /// <summary>Shows what is in view, as it is now.</summary>
    public void FlushScrollFunc() => FlushWindow(always: true);

    void FlushWindow(bool always)
    {
        // The map never gets smaller than the window.
        bigMapScaleSlider.Max = Math.Min(SmallestZoom, Math.Min(BigMapWidgetTools.MapSize.X / View.X, BigMapWidgetTools.MapSize.Y / View.Y));
        var (middle, half) = (-showPanel.AnchoredPosition / Scale, View / 2 / Scale);
        var from = BigMapWidgetTools.CellAt(middle + half * new Vector2(-1, 1)) - new GridPos(Margin, Margin);
        var to = BigMapWidgetTools.CellAt(middle + half * new Vector2(1, -1)) + new GridPos(Margin, Margin);
        if (!always && shown == (from, to)) return;
        shown = (from, to);
        tipPanel.Flush(from, to);
    }

    void BigMapScaleSlider_Changed(float value)
    {
        findPathPanel.ClearFindPathTip();
        ApplyZoom();
    }

    void ApplyZoom()
    {
        var before = showPanel.LocalScale.X;
        var around = zoomAround ?? -showPanel.AnchoredPosition / before;
        showPanel.StopTweens();
        showPanel.LocalScale = new(Scale, Scale, 1);
        showPanel.AnchoredPosition = GetCurrentShowCenterRange(showPanel.AnchoredPosition + around * (before - Scale));
    }

    void OnWheel(float notches, Vector2 pointer)
    {
        if (IsBusy || Ui.uiCamera.ScreenToLocal(showPanel, pointer, out var place) is false) return;
        zoomAround = place;
        bigMapScaleSlider.Value -= notches * WheelStep;
        zoomAround = null;
    }
}
