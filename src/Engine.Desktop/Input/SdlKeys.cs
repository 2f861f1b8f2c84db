namespace Keepfall.Engine.Desktop;

/// <summary>Converts SDL key codes.</summary>
static class SdlKeys
{
    /// <summary>This bit marks keys without a character; the other bits are then the scancode.</summary>
    const int Place = 1 << 30;

    static readonly Dictionary<int, Key> ByPlace = new()
    {
        [73] = Engine.Key.Insert, [74] = Engine.Key.Home, [75] = Engine.Key.PageUp, [77] = Engine.Key.End, [78] = Engine.Key.PageDown,
        [79] = Engine.Key.Right, [80] = Engine.Key.Left, [81] = Engine.Key.Down, [82] = Engine.Key.Up,
        [84] = Engine.Key.PadDivide, [85] = Engine.Key.PadMultiply, [86] = Engine.Key.PadMinus, [87] = Engine.Key.PadPlus,
        [88] = Engine.Key.PadEnter, [98] = Engine.Key.Pad0, [99] = Engine.Key.PadPeriod,
        [224] = Engine.Key.LeftControl, [225] = Engine.Key.LeftShift, [226] = Engine.Key.LeftAlt,
        [228] = Engine.Key.RightControl, [229] = Engine.Key.RightShift, [230] = Engine.Key.RightAlt,
    };

    /// <param name="scancode">The key's place. It alone counts for letters and digits that the player's keyboard lacks, as Russian and French ones do.</param>
    public static Key Key(int code, int scancode)
    {
        if ((code & Place) != 0) return ByScancode(code & ~Place);
        var usual = LetterOrDigit(scancode);
        if (usual != Engine.Key.None && !Sdl.KeyboardHas(usual)) return usual;
        return code < 256 && Enum.IsDefined((Key)code) ? (Key)code : Engine.Key.None;
    }

    /// <summary>What an English keyboard has there.</summary>
    static Key LetterOrDigit(int scancode) => scancode switch
    {
        >= 4 and <= 29 => Engine.Key.A + (scancode - 4),
        >= 30 and <= 38 => Engine.Key.D1 + (scancode - 30),
        39 => Engine.Key.D0,
        _ => Engine.Key.None,
    };

    static Key ByScancode(int scancode) => scancode switch
    {
        >= 58 and <= 69 => Engine.Key.F1 + (scancode - 58),
        >= 89 and <= 97 => Engine.Key.Pad1 + (scancode - 89),
        _ => ByPlace.GetValueOrDefault(scancode),
    };
}
