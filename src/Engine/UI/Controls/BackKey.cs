namespace Keepfall.Engine;

/// <summary>Esc clicks the button on the same object. Of several only the one that came last gets it: the way out of what lies on top.</summary>
public sealed class BackKey : Component
{
    static readonly List<BackKey> All = [];

    // Known from the frame before: the key that ends an edit or closes one dialog does nothing more.
    bool isNext;

    static BackKey() => World.OnReset(All.Clear);

    protected override void OnEnable() => All.Add(this);

    protected override void OnDisable()
    {
        All.Remove(this);
        isNext = false;
    }

    protected override void OnFrame()
    {
        if (isNext && Keys.WentDown(Key.Escape)) Get<Button>()?.Click();
    }

    protected override void OnLateFrame() =>
        isNext = All[^1] == this && TextInput.User is null && Object.FindAbove<CanvasGroup>() is not { BlocksRaycasts: false };
}
