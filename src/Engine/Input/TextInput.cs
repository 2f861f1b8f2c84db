namespace Keepfall.Engine;

/// <summary>Written text, also such that is composed of several keys. An input field starts it while it has the focus.</summary>
public static class TextInput
{
    static TextInput() => World.OnReset(static () =>
    {
        Stop();
        (Typed, Composing) = (null, null);
    });

    /// <summary>Whoever wants text; none while nobody does.</summary>
    public static object? User { get; private set; }

    /// <summary>Where the text goes on the screen, so that the list of candidates opens beside it.</summary>
    public static Area Place { get; private set; }

    /// <summary>Text is finished and belongs at the caret.</summary>
    public static event Action<string>? Typed;

    /// <summary>The text being composed, shown at the caret until it is finished; empty when it was given up.</summary>
    public static event Action<string>? Composing;

    public static void Start(object user, Area place) => (User, Place) = (user, place);

    public static void Stop() => User = null;

    /// <summary>Called by the window, and by tests.</summary>
    public static void Type(string text)
    {
        if (User is not null) Typed?.Invoke(text);
    }

    public static void Compose(string text)
    {
        if (User is not null) Composing?.Invoke(text);
    }
}
