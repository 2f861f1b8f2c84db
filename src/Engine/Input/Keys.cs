namespace Keepfall.Engine;

/// <summary>Keyboard state, fed by the window or by tests.</summary>
public static class Keys
{
    /// <summary>What edits a text or ends the edit, alone or with a letter.</summary>
    static readonly HashSet<Key> Editing =
    [
        Key.Backspace, Key.Delete, Key.Left, Key.Right, Key.Home, Key.End, Key.Enter, Key.PadEnter, Key.Escape, Key.LeftControl, Key.RightControl,
    ];

    /// <summary>Keys, and text that was typed after one of <see cref="Editing"/>.</summary>
    static readonly Queue<(Key Key, bool Down, Action? Text)> Coming = new();
    static readonly HashSet<Key> Held = [];
    static readonly HashSet<Key> Pressed = [];
    static readonly HashSet<Key> Released = [];

    static Keys()
    {
        World.Every(Phase.Input, BeginFrame);
        World.OnReset(static () =>
        {
            Coming.Clear();
            Held.Clear();
            Pressed.Clear();
            Released.Clear();
        });
    }

    public static bool AnyDown => Held.Count > 0;

    /// <summary>Ctrl is held, so that a key means a command and not a letter or a control.</summary>
    public static bool ControlDown => IsDown(Key.LeftControl) || IsDown(Key.RightControl);

    public static bool IsDown(Key key) => Held.Contains(key);

    /// <summary>True in the frame of the press, and of each auto-repeat.</summary>
    public static bool WentDown(Key key) => Pressed.Contains(key);

    /// <summary>The step that two keys ask for in this frame, such as up and down in a list: -1, 1 or 0.</summary>
    public static int Step(Key back, Key on) => WentDown(on) ? 1 : WentDown(back) ? -1 : 0;

    public static bool WentUp(Key key) => Released.Contains(key);

    /// <summary>Queues a key event for the next frame.</summary>
    public static void Report(Key key, bool down) => Coming.Enqueue((key, down, null));

    /// <summary>Hands typed text on: at once, or when the input field has seen the keys before it that edit what was there.</summary>
    public static void Report(Action<string> reader, string text)
    {
        var waits = Coming.Any(static next => next.Text is not null || next.Down && Editing.Contains(next.Key));
        if (waits) Coming.Enqueue((Key.None, false, () => reader(text)));
        else reader(text);
    }

    static void BeginFrame()
    {
        Pressed.Clear();
        Released.Clear();
        while (Coming.TryPeek(out var next))
        {
            var (key, down, text) = next;
            // A key goes down or up once a frame. However short a press was, it is held for one, together with those around it, such as Ctrl.
            if (text is null ? (down ? Released : Pressed).Contains(key) : Pressed.Overlaps(Editing)) break;
            Coming.Dequeue();
            text?.Invoke();
            if (text is not null) continue;
            (down ? Pressed : Released).Add(key);
            if (down) Held.Add(key);
            else Held.Remove(key);
        }
    }
}
