namespace Keepfall.Game;

/// <summary>Tells a guide that the control on the same object has been pressed, by pointer, key or code.</summary>
sealed class PressWatch : Component, IPointerTaker
{
    public event Action? Pressed;

    public bool Takes(PointerEventKind kind) => kind == PointerEventKind.Click && Get<Button>() is null;

    public void OnPointer(PointerEventKind kind, PointerEvent e) => Pressed?.Invoke();

    protected override void OnWake() => Get<Button>()?.Clicked += Press;

    protected override void OnDestroy() => Get<Button>()?.Clicked -= Press;

    void Press() => Pressed?.Invoke();
}
