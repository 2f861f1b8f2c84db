namespace Keepfall.Engine;

/// <summary>The system clipboard, or an in-process one when headless.</summary>
public static class Clipboard
{
    static string own = "";

    /// <summary>Set by the window.</summary>
    public static (Func<string> Read, Action<string> Write)? System { get; set; }

    /// <summary>
    /// Copies a text that a server may have made up, as one line: pasted into a terminal, others could run commands.
    /// </summary>
    public static void CopyLine(string text) => Text = string.Concat(text.Select(static letter => char.IsControl(letter) ? ' ' : letter));

    public static string Text
    {
        get => !PlayerPress.Use("The clipboard isn't read") ? "" : System?.Read() ?? own;
        set
        {
            if (!PlayerPress.Use("Nothing is copied")) return;
            own = value;
            System?.Write(value);
        }
    }
}
