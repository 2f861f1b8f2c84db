namespace Keepfall.Engine;

/// <summary>Esc clicks the button on the same object. Only the most recently enabled one responds, so Esc closes the topmost dialog.</summary>
public sealed class BackKey : Component
{
    static readonly List<BackKey> All = [];

    // Decided in the previous frame, so that one key press ends an edit or closes one dialog and nothing more.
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
