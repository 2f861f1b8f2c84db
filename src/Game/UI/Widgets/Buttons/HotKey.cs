using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// Lets a key press the control on its object as the pointer would, and shows the key's name on a cap. A control that a panel covers ignores its key,
/// as it does the pointer.
/// </summary>
public sealed class HotKey : Component
{
    /// <summary>Pixels that the pointer must move while the key is held to take over the aim.</summary>
    const float AimThreshold = 24;

    /// <summary>One press reaches one control, also when that control uncovers another with the same key.</summary>
    static (long Frame, Key Key) lastPress;

    readonly PointerEvent press = new();
    Vector2 pointerAtPress;
    bool held;

    public Key key;
    public Label? cap;

    /// <summary>Moving the pointer while the key is held drags the control to it.</summary>
    public bool drags;

    public void Bind(Key to)
    {
        key = to;
        cap?.Text = to is > Key.Space and < Key.Delete ? $"{char.ToUpperInvariant((char)to)}" : $"{to}";
    }

    public void BindNumber(int number) => Bind(Key.D0 + number);

    protected override void OnWake() => Bind(key);

    protected override void OnDisable() => held = false;

    protected override void OnFrame()
    {
        if (!held && Keys.WentDown(key) && !Keys.ControlDown && TextInput.User is null && lastPress != (Time.Frame, key)) TryPress();
        if (!held) return;
        if (!Keys.IsDown(key)) Release();
        else if (drags) Drag();
    }

    void TryPress()
    {
        if (Object.FindAbove<Canvas>()?.Camera is not { } camera) return;
        var middle = camera.WorldToScreen(Transform.PointToWorld(Object.Rect.Area.Center.WithZ()));
        if (middle.Y < 0 || middle.Y > Screen.Height || PointerEvents.Taker(HitTest.Front(middle)?.Object, PointerEventKind.Down) != Object) return;
        held = true;
        lastPress = (Time.Frame, key);
        pointerAtPress = Pointer.Position;
        press.Position = press.PressPosition = middle;
        press.Dragging = false;
        Send(PointerEventKind.Down);
    }

    void Drag()
    {
        if (!press.Dragging)
        {
            if (Vector2.Distance(Pointer.Position, pointerAtPress) < AimThreshold) return;
            press.Dragging = true;
            Send(PointerEventKind.BeginDrag);
        }
        press.Position = Pointer.Position;
        Send(PointerEventKind.Drag);
    }

    void Release()
    {
        held = false;
        Send(PointerEventKind.Up);
        Send(press.Dragging ? PointerEventKind.EndDrag : PointerEventKind.Click);
    }

    void Send(PointerEventKind kind) => PointerEvents.Send(Object, kind, press);
}
