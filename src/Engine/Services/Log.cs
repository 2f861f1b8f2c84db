using System.Buffers;

namespace Keepfall.Engine;

public enum LogKind
{
    Info,
    Warning,
    Error,
}

/// <summary>The program's log. Listeners are called on the thread that writes.</summary>
public static class Log
{
    /// <summary>Control characters but tabs and line ends. Some lines quote what others have sent, and a terminal that shows the log would obey it.</summary>
    static readonly SearchValues<char> Commands = SearchValues.Create(
    [
        .. Enumerable.Range(0, 0xA0).Select(static code => (char)code).Where(static letter => char.IsControl(letter) && letter is not ('\t' or '\r' or '\n')),
    ]);

    /// <summary>Raised for every line with its text, stack trace (may be empty) and kind.</summary>
    public static event Action<string, string, LogKind>? Written;

    public static void Info(string text) => Write(text, "", LogKind.Info);

    public static void Warning(string text) => Write(text, "", LogKind.Warning);

    public static void Error(string text) => Write(text, "", LogKind.Error);

    /// <summary>Logs an exception from a component, prefixed with the object's path. The stack begins where its first cause was thrown.</summary>
    public static void Error(Component at, Exception e) => Write($"{at}: {e.GetType().Name}: {e.Message}", StackOf(e), LogKind.Error);

    static string StackOf(Exception e) => e.InnerException is { } cause ? $"{StackOf(cause)}\n{e.StackTrace}" : e.StackTrace ?? "";

    /// <summary>Never throws: those who log can do nothing about a listener, such as a terminal that is gone, and the others still get the line.</summary>
    static void Write(string text, string stack, LogKind kind)
    {
        if (text.AsSpan().ContainsAny(Commands)) text = Harmless(text);
        foreach (var listener in Delegate.EnumerateInvocationList(Written))
        {
            try
            {
                listener(text, stack, kind);
            }
            catch (Exception)
            {
                // There is nowhere left to report it.
            }
        }
    }

    static string Harmless(string text) => string.Concat(text.Select(static letter => Commands.Contains(letter) ? '\uFFFD' : letter));
}
