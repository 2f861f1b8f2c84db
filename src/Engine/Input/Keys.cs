namespace Keepfall.Engine;

/// <summary>Keyboard state, fed by the window or by tests.</summary>
public static class Keys
{
    static readonly List<(Key Key, bool Down)> Coming = [];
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
    public static void Report(Key key, bool down) => Coming.Add((key, down));

    static void BeginFrame()
    {
        Pressed.Clear();
        Released.Clear();
        var taken = 0;
        foreach (var (key, down) in Coming)
        {
            // A key goes down or up once a frame. However short a press was, it is held for one, together with those around it, such as Ctrl.
            if ((down ? Released : Pressed).Contains(key)) break;
            (down ? Pressed : Released).Add(key);
            if (down) Held.Add(key);
            else Held.Remove(key);
            taken++;
        }
        Coming.RemoveRange(0, taken);
    }
}
