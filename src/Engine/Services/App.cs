using System.ComponentModel;
using System.Diagnostics;

namespace Keepfall.Engine;

/// <summary>Application lifecycle: focus, frame rate and quitting.</summary>
public static class App
{
    static App() => World.OnReset(static () =>
    {
        HasFocus = true;
        Quitting = false;
        FocusChanged = null;
        QuitStarted = null;
    });

    /// <summary>Frames a second that the window aims at, from 10 to 240.</summary>
    public static int TargetFrameRate { get; set => field = Math.Clamp(value, 10, 240); } = 60;

    public static bool HasFocus { get; private set; } = true;

    /// <summary>The player turned to another window, or came back.</summary>
    public static event Action<bool>? FocusChanged;

    /// <summary>The last moment to store anything; settings are saved right after it.</summary>
    public static event Action? QuitStarted;

    /// <summary>The loop ends after this frame.</summary>
    public static bool Quitting { get; private set; }

    /// <summary>While set, <see cref="Quit"/> does nothing: random input must not end the program.</summary>
    public static bool KeepsRunning { get; set; }

    /// <summary>Replaces the system browser in <see cref="OpenPage"/> when set.</summary>
    public static Action<Uri>? Browser { get; set; }

    public static void Quit()
    {
        if (Quitting || KeepsRunning) return;
        Quitting = true;
        // A failing handler must not keep the others from saving.
        foreach (var handler in Delegate.EnumerateInvocationList(QuitStarted))
        {
            try
            {
                handler();
            }
            catch (Exception e)
            {
                Log.Error($"Quitting: {e}");
            }
        }
        Settings.Save();
    }

    /// <summary>
    /// Opens a web page in the player's browser. Addresses come from servers: anything but a web page is refused, and on a joined server the player decides.
    /// </summary>
    public static void OpenPage(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var page) || page.Scheme is not ("http" or "https")) Log.Error($"{address} is no web page");
        else if (Web.Only is null) Open(page);
        else PageOffer.Make(page, Open);
    }

    static void Open(Uri page)
    {
        try
        {
            if (Browser is not null) Browser(page);
            else Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })?.Dispose();
        }
        catch (Exception e) when (e is Win32Exception or PlatformNotSupportedException)
        {
            Log.Error($"{page} can't be opened: {e.Message}");
        }
    }

    public static void SetFocus(bool value)
    {
        if (HasFocus == value) return;
        HasFocus = value;
        FocusChanged?.Invoke(value);
    }
}
