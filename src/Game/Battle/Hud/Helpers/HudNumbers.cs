using System.Globalization;

namespace Keepfall.Game;

/// <summary>Cached strings of small numbers, so that counting labels allocate nothing.</summary>
public static class HudNumbers
{
    static readonly string[] Wholes = Texts(200, 1, "0"), Padded = Texts(10, 1, "00"), Tenths = Texts(11, .1, "0.0");

    public static string Whole(int number) => (uint)number < Wholes.Length ? Wholes[number] : number.ToString(CultureInfo.InvariantCulture);

    public static string TwoDigits(int number) => (uint)number < Padded.Length ? Padded[number] : Whole(number);

    /// <summary>Whole seconds, and tenths in the last one.</summary>
    public static string Seconds(float left) => left > 1 ? Whole((int)(left + .5f)) : Tenths[(int)MathF.Ceiling(Math.Max(0, left) * 10)];

    static string[] Texts(int count, double step, string format) =>
        [.. Enumerable.Range(0, count).Select(i => (i * step).ToString(format, CultureInfo.InvariantCulture))];
}
