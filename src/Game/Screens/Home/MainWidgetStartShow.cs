/*
 * Moves groups of rectangles between a shown and a hidden position. OnWake records both from where
 * each rectangle lies at that moment, so nothing may move them earlier. Load jumps to the hidden
 * positions and slides in, and Close slides out; CloseImmediately and Init jump to either end
 * without a slide.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Slides the groups at the home screen's edges in and out.</summary>
public sealed class MainWidgetStartShow : Component
{
    const float SHOW_TIME = .5f;

    public UiRect[] leftRects = [], rightRects = [], downRects = [], topRects = [];

    /// <summary>Switched off while the groups are off the screen.</summary>
    public SceneObject[] effectParent = [];

    readonly List<(UiRect Rect, Vector2 Shown, Vector2 Hidden)> groups = [];
    SceneObject[] switchedOff = [];

    public event QelEvent? OnAnimComplete;

    public Routine Load()
    {
        CloseImmediately();
        return StartRoutine(Slide(show: true));
    }

    public Routine Close()
    {
        // Only effects that are on now are remembered, so Init doesn't switch on one that was off
        // before.
        switchedOff = Array.FindAll(effectParent, static effect => effect.Active);
        foreach (var effect in switchedOff) effect.Active = false;
        return StartRoutine(Slide(show: false));
    }

    public void CloseImmediately()
    {
        foreach (var group in groups) ZUITool.InitAnimRectInfo(group.Rect, group.Hidden);
    }

    /// <summary>Puts everything back at once.</summary>
    public void Init()
    {
        foreach (var group in groups) ZUITool.InitAnimRectInfo(group.Rect, group.Shown);
        foreach (var effect in switchedOff) effect.Active = true;
    }

    protected override void OnWake()
    {
        // Wider screens push the side groups farther out: 1920 by 1080 gives about 177 and an
        // offset of 200, 2340 by 1080 gives about 216 and 300.
        var offSet = Screen.Width * 100 / Screen.Height < 179 ? 200 : 300;
        Add(leftRects, size => new(-size.X - offSet, 0));
        Add(rightRects, size => new(size.X + offSet, 0));
        Add(downRects, static size => new(0, -size.Y));
        Add(topRects, static size => new(0, size.Y));

        void Add(UiRect[] rects, Func<Vector2, Vector2> away)
        {
            foreach (var rect in rects) groups.Add((rect, rect.AnchoredPosition, rect.AnchoredPosition + away(rect.Size)));
        }
    }

    IEnumerator Slide(bool show)
    {
        foreach (var group in groups) group.Rect.Tween(Prop.Anchored, show ? group.Shown : group.Hidden, SHOW_TIME).With(Ease.QuintOut);
        // The tweens aren't awaited one by one; they share this duration, so one wait covers them.
        yield return new WaitSeconds(SHOW_TIME);
        if (show) OnAnimComplete?.Invoke();
    }
}
