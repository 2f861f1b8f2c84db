using System.Runtime.InteropServices;
using System.Text;

namespace Keepfall;

/// <summary>Windows gives each program a console, with a window of its own unless it was started from one, and text in the country's encoding.</summary>
static partial class WindowsConsole
{
    /// <summary>The program has none, so each program that it starts would open a window.</summary>
    public static bool IsClosed { get; private set; }

    public static void WriteUnicode()
    {
        if (OperatingSystem.IsWindows()) Console.OutputEncoding = new UTF8Encoding(false);
    }

    /// <summary>Closes the window that a double click has opened beside the game's.</summary>
    public static void CloseOwn()
    {
        const int Error = -12, Input = -10;
        if (!OperatingSystem.IsWindows() || GetConsoleProcessList(new uint[2], 2) != 1) return;
        IsClosed = FreeConsole();
        // The streams' old handles may soon be those of other files, into which messages would go.
        for (var stream = Error; stream <= Input; stream++) SetStdHandle(stream, 0);
    }

    /// <summary>Says in a dialog what nobody would read in a closed console.</summary>
    public static void Say(string text)
    {
        const uint ErrorIcon = 0x10;
        if (IsClosed) MessageBoxW(0, text, nameof(Keepfall), ErrorIcon);
    }

    [LibraryImport("kernel32")]
    private static partial uint GetConsoleProcessList([Out] uint[] processes, uint count);

    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool FreeConsole();

    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool SetStdHandle(int stream, nint handle);

    [LibraryImport("user32", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBoxW(nint owner, string text, string title, uint kind);
}
