namespace Keepfall.Engine;

/// <summary>The system clipboard, or an in-process one when headless.</summary>
public static class Clipboard
{
    static string own = "";

    /// <summary>Set by the window.</summary>
    public static (Func<string> Read, Action<string> Write)? System { get; set; }

    /// <summary>On a joined server each use takes a press of the player's, and only single lines are copied.</summary>
    public static string Text
    {
        get => !PlayerPress.Use("The clipboard isn't read") ? "" : System?.Read() ?? own;
        set => Write(Web.Only is null ? value : OneLine(value));
    }

    /// <summary>
    /// Copies a text that a server may have made up, as one line: pasted into a terminal, others could run commands. False when it wasn't the player who asked
    /// for it.
    /// </summary>
    public static bool CopyLine(string text) => Write(OneLine(text));

    static bool Write(string text)
    {
        if (!PlayerPress.Use("Nothing is copied")) return false;
        own = text;
        System?.Write(text);
        return true;
    }

    static string OneLine(string text) => string.Concat(text.Select(static letter => char.IsControl(letter) ? ' ' : letter));
}
