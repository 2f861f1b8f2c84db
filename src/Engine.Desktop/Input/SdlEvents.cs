using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Keepfall.Engine.Desktop;

/// <summary>Passes SDL's input events to <see cref="Pointer"/>, <see cref="Keys"/> and <see cref="TextInput"/>.</summary>
static unsafe class SdlEvents
{
    const int KeyDown = 0x300, KeyUp = 0x301, TextEditing = 0x302, TextWritten = 0x303;
    const int MouseMoved = 0x400, ButtonDown = 0x401, ButtonUp = 0x402, MouseWheel = 0x403;

    /// <summary>The bits of both Alt keys in an event's modifiers.</summary>
    const int Alt = 0x300;

    static Vector2 pointer;
    static object? textUser;
    static Area textPlace;

    /// <summary>
    /// F11 or Alt+Enter was pressed: the player wants full screen, or the window back. The world doesn't learn of it, as Enter alone would send a text.
    /// </summary>
    public static bool WantsOtherScreen { get; set; }

    public static void Listen()
    {
        Sdl.SDL_AddEventWatch(&Watch, null);
        // SDL starts with text input on.
        textUser = null;
        Sdl.SDL_StopTextInput();
    }

    public static void StopListening() => Sdl.SDL_DelEventWatch(&Watch, null);

    /// <summary>Turns the system's text composition on and off with <see cref="TextInput"/>, and tells it where the text is.</summary>
    public static void FollowTextInput()
    {
        if (TextInput.User is null != textUser is null)
        {
            if (TextInput.User is null) Sdl.SDL_StopTextInput();
            else Sdl.SDL_StartTextInput();
        }
        if (TextInput.User is not null && TextInput.Place != textPlace)
        {
            var (x, y, width, height) = textPlace = TextInput.Place;
            Sdl.SDL_SetTextInputRect(new((int)x, Screen.Height - (int)(y + height), (int)width, (int)height));
        }
        textUser = TextInput.User;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Watch(void* user, byte* e)
    {
        // An exception must not pass through native code.
        try
        {
            Handle(e);
        }
        catch (Exception error)
        {
            Log.Error($"Input: {error}");
        }
        return 1;
    }

    /// <summary>Reads the fields of an SDL_Event at their offsets.</summary>
    static void Handle(byte* e)
    {
        switch (*(int*)e)
        {
            case MouseMoved:
                Move(e);
                Pointer.Report(new(PointerEventKind.Move, pointer));
                break;
            case ButtonDown or ButtonUp when e[16] <= 3:
                Move(e);
                PlayerPress.Note(e[17] != 0);
                var button = e[16] switch { 1 => PointerButton.Left, 2 => PointerButton.Middle, _ => PointerButton.Right };
                Pointer.Report(new(e[17] != 0 ? PointerEventKind.Down : PointerEventKind.Up, pointer, button));
                break;
            case MouseWheel:
                Pointer.Report(new(PointerEventKind.Wheel, pointer, Wheel: *(Vector2*)(e + 28)));
                break;
            case KeyDown or KeyUp:
                var key = SdlKeys.Key(*(int*)(e + 20), *(int*)(e + 16));
                var (isDown, isRepeated) = (e[12] != 0, e[13] != 0);
                if (!isRepeated) PlayerPress.Note(isDown);
                if (isDown && (key == Key.F11 || key == Key.Enter && (*(ushort*)(e + 24) & Alt) != 0)) WantsOtherScreen |= !isRepeated;
                else if (key != Key.None) Keys.Report(key, isDown);
                break;
            case TextWritten:
                Keys.Report(TextInput.Type, Text(e));
                break;
            case TextEditing:
                Keys.Report(TextInput.Compose, Text(e));
                break;
        }
    }

    /// <summary>SDL counts from the upper left, the engine from the lower left.</summary>
    static void Move(byte* e) => pointer = new(*(int*)(e + 20), Screen.Height - *(int*)(e + 24));

    static string Text(byte* e) => Marshal.PtrToStringUTF8((nint)(e + 12)) ?? "";
}
