namespace Keepfall.Engine;

/// <summary>Text entry, including IME composition. An input field starts it while it has the focus.</summary>
public static class TextInput
{
    static TextInput() => World.OnReset(static () =>
    {
        Stop();
        (Typed, Composing) = (null, null);
    });

    /// <summary>The current receiver of text, or null.</summary>
    public static object? User { get; private set; }

    /// <summary>Screen area of the text, so that the IME's candidate list opens beside it.</summary>
    public static Area Place { get; private set; }

    /// <summary>Committed text, to be inserted at the caret.</summary>
    public static event Action<string>? Typed;

    /// <summary>The IME's uncommitted text, shown at the caret; empty when cancelled.</summary>
    public static event Action<string>? Composing;

    static bool TakesText => User is not null && !Question.IsOpen;

    public static void Start(object user, Area place) => (User, Place) = (user, place);

    public static void Stop() => User = null;

    /// <summary>Called by the window, and by tests.</summary>
    public static void Type(string text)
    {
        if (TakesText) Typed?.Invoke(text);
    }

    public static void Compose(string text)
    {
        if (TakesText) Composing?.Invoke(text);
    }
}
