namespace Keepfall.Engine;

/// <summary>The system clipboard, or an in-process one when headless.</summary>
public static class Clipboard
{
    static string own = "";

    /// <summary>Set by the window.</summary>
    public static (Func<string> Read, Action<string> Write)? System { get; set; }

    public static string Text
    {
        get => System?.Read() ?? own;
        set
        {
            own = value;
            System?.Write(value);
        }
    }
}
