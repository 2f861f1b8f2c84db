namespace Keepfall.Engine;

/// <summary>Esc clicks the button on the same object. Of several the newest gets it, unless another screen, dialog or mask covers it.</summary>
public sealed class BackKey : Component
{
    static readonly List<BackKey> All = [];

    /// <summary>The frame of the last press that was used: a click may uncover another button, which mustn't get the same press.</summary>
    static long lastPress = -1;

    /// <summary>Names the key. Of several only that of the button which would get the press shows.</summary>
    public SceneObject? cap;

    // Updated at the end of each frame, so that the press that ends an edit or opens a dialog doesn't click here as well.
    bool isReady;

    static BackKey() => World.OnReset(static () =>
    {
        All.Clear();
        lastPress = -1;
    });

    static BackKey? Next => All.FindLast(static key => !key.IsCovered());

    protected override void OnEnable() => All.Add(this);

    protected override void OnDisable()
    {
        All.Remove(this);
        isReady = false;
    }

    protected override void OnFrame()
    {
        if (!isReady || !Keys.WentDown(Key.Escape) || lastPress == Time.Frame || Next != this) return;
        lastPress = Time.Frame;
        Get<Button>()?.Click();
    }

    protected override void OnLateFrame()
    {
        isReady = TextInput.User is null && Object.FindAbove<CanvasGroup>() is not { BlocksRaycasts: false };
        if (All[^1] == this) ShowCaps();
    }

    static void ShowCaps()
    {
        var caps = 0;
        foreach (var key in All)
            if (key.cap is not null) caps++;
        // What covers a button is asked only where it matters, since that looks through the whole screen.
        var next = caps > 1 ? Next : null;
        foreach (var key in All) key.cap?.Active = caps == 1 || key == next;
    }

    bool IsCovered()
    {
        if (Object.FindAbove<Canvas>()?.Camera is not { } camera) return false;
        var middle = camera.WorldToScreen(Transform.PointToWorld(Object.Rect.Area.Center.WithZ()));
        return HitTest.Front(middle) is { } front && ScreenOf(front.Object) != ScreenOf(Object);
    }

    /// <summary>The screen or dialog that holds an object: the child of its root canvas.</summary>
    static SceneObject ScreenOf(SceneObject at)
    {
        var canvas = at.FindAbove<Canvas>()?.Root.Object;
        while (at.Parent is { } parent && parent != canvas) at = parent;
        return at;
    }
}
