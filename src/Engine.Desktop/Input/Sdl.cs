using System.Numerics;
using System.Reflection;
using System.Runtime.InteropServices;

namespace Keepfall.Engine.Desktop;

/// <summary>The functions of SDL that the game library uses but doesn't expose: ordered events, text composition, the clipboard.</summary>
static unsafe partial class Sdl
{
    const string Library = "SDL2";

    static Sdl() => NativeLibrary.SetDllImportResolver(typeof(Sdl).Assembly, Find);

    [LibraryImport(Library)]
    public static partial void SDL_AddEventWatch(delegate* unmanaged[Cdecl]<void*, byte*, int> filter, void* user);

    [LibraryImport(Library)]
    public static partial void SDL_DelEventWatch(delegate* unmanaged[Cdecl]<void*, byte*, int> filter, void* user);

    [LibraryImport(Library)]
    public static partial void SDL_StartTextInput();

    [LibraryImport(Library)]
    public static partial void SDL_StopTextInput();

    [LibraryImport(Library)]
    public static partial void SDL_SetTextInputRect(in Box place);

    [LibraryImport(Library)]
    public static partial void SDL_SetWindowMinimumSize(nint window, int width, int height);

    [LibraryImport(Library)]
    private static partial int SDL_GetScancodeFromKey(int code);

    [LibraryImport(Library)]
    private static partial int SDL_GetDisplayDPI(int display, out float diagonal, out float horizontal, out float vertical);

    [LibraryImport(Library)]
    private static partial int SDL_GetDisplayUsableBounds(int display, out Box bounds);

    [LibraryImport(Library)]
    private static partial void SDL_SetWindowSize(nint window, int width, int height);

    [LibraryImport(Library)]
    private static partial void SDL_SetWindowPosition(nint window, int x, int y);

    [LibraryImport(Library)]
    private static partial void SDL_ShowWindow(nint window);

    [LibraryImport(Library)]
    private static partial uint SDL_GetWindowFlags(nint window);

    /// <summary>Whether a key of the player's keyboard has this character, without Shift.</summary>
    public static bool KeyboardHas(Key character) => SDL_GetScancodeFromKey((int)character) != 0;

    public static bool IsHiddenOrMinimised(nint window)
    {
        const uint Hidden = 0x8, Minimised = 0x40;
        return (SDL_GetWindowFlags(window) & (Hidden | Minimised)) != 0;
    }

    /// <summary>
    /// A window's size in pixels for a picture of this size: smaller where the screen has no room for it and the window's frame, larger where a user of Windows
    /// has everything enlarged, which Windows leaves to programs that draw in pixels.
    /// </summary>
    public static (int Width, int Height) Fitting(Vector2 picture)
    {
        const float UsualDpi = 96, ShareWithoutFrame = .93f;
        if (SDL_GetDisplayUsableBounds(0, out var room) != 0) return ((int)picture.X, (int)picture.Y);
        var wanted = OperatingSystem.IsWindows() && SDL_GetDisplayDPI(0, out _, out var dpi, out _) == 0 ? dpi / UsualDpi : 1;
        var size = picture * MathF.Min(wanted, ShareWithoutFrame * MathF.Min(room.Width / picture.X, room.Height / picture.Y));
        return ((int)size.X, (int)size.Y);
    }

    /// <summary>Shows a window in the middle of the screen.</summary>
    public static void Show(nint window, int width, int height)
    {
        const int Centred = 0x2FFF0000;
        SDL_SetWindowSize(window, width, height);
        SDL_SetWindowPosition(window, Centred, Centred);
        SDL_ShowWindow(window);
    }

    /// <summary>The video driver in use: "x11" or "windows", for example; "offscreen" or "dummy" without a display.</summary>
    public static string? VideoDriver => Marshal.PtrToStringUTF8(SDL_GetCurrentVideoDriver());

    public static string ClipboardText
    {
        get
        {
            var text = SDL_GetClipboardText();
            try
            {
                return Marshal.PtrToStringUTF8(text) ?? "";
            }
            finally
            {
                SDL_free(text);
            }
        }
        set => SDL_SetClipboardText(value);
    }

    [LibraryImport(Library)]
    private static partial nint SDL_GetCurrentVideoDriver();

    [LibraryImport(Library)]
    private static partial nint SDL_GetClipboardText();

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SDL_SetClipboardText(string text);

    [LibraryImport(Library)]
    private static partial void SDL_free(nint memory);

    public record struct Box(int X, int Y, int Width, int Height);

    /// <summary>Resolves to the copy that the game library ships, so that both share one state.</summary>
    static nint Find(string name, Assembly assembly, DllImportSearchPath? search)
    {
        if (name != Library) return 0;
        var file = OperatingSystem.IsWindows() ? "SDL2.dll" : OperatingSystem.IsMacOS() ? "libSDL2-2.0.0.dylib" : "libSDL2-2.0.so.0";
        return NativeLibrary.TryLoad(file, assembly, search, out var handle) ? handle : 0;
    }
}
