namespace Keepfall.Engine;

/// <summary>What happens to the program as a whole.</summary>
public static class App
{
    static App() => World.OnReset(static () => (HasFocus, Quitting, FocusChanged, QuitStarted) = (true, false, null, null));

    public static bool HasFocus { get; private set; } = true;

    /// <summary>The player turned to another window, or came back.</summary>
    public static event Action<bool>? FocusChanged;

    /// <summary>The last moment to store anything; settings are saved right after it.</summary>
    public static event Action? QuitStarted;

    /// <summary>The loop ends after this frame.</summary>
    public static bool Quitting { get; private set; }

    public static void Quit()
    {
        if (Quitting) return;
        Quitting = true;
        QuitStarted?.Invoke();
        Settings.Save();
    }

    public static void SetFocus(bool value)
    {
        if (HasFocus == value) return;
        HasFocus = value;
        FocusChanged?.Invoke(value);
    }
}
