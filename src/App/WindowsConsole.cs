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
    public static void CloseOwn() => IsClosed = OperatingSystem.IsWindows() && GetConsoleProcessList(new uint[2], 2) == 1 && FreeConsole();

    [LibraryImport("kernel32")]
    private static partial uint GetConsoleProcessList([Out] uint[] processes, uint count);

    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool FreeConsole();
}
