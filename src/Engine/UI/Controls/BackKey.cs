namespace Keepfall.Engine;

/// <summary>Esc clicks the button on the same object. Of several the newest gets it, unless another screen, dialog or mask covers it.</summary>
public sealed class BackKey : Component
{
    static readonly List<BackKey> All = [];

    /// <summary>The frame of the last press that was used: a click may uncover another button, which mustn't get the same press.</summary>
    static long lastPress = -1;

    /// <summary>Names the key. Where several buttons show it, only the one that would get the press does.</summary>
    public SceneObject? cap;

    // Updated at the end of each frame, so that the press that ends an edit or opens a dialog doesn't click here as well.
    bool isReady;

    static BackKey() => World.OnReset(static () =>
    {
        All.Clear();
        lastPress = -1;
    });

    static BackKey? Next => All.FindLast(static key => !key.IsCovered());

    static bool HasOneCap => All.Find(static key => key.cap is not null) == All.FindLast(static key => key.cap is not null);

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
        cap?.Active = HasOneCap || Next == this;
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
