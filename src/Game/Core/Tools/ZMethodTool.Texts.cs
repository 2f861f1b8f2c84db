using System.Globalization;

namespace Keepfall.Game;

/// <summary>General helpers: separated texts, versions and colours here; collections, readers and scenes in the other files.</summary>
public static partial class ZMethodTool
{
    /// <summary>Reads a list of prizes or the like, such as 1000100,50|0,1,3: the numbers of each entry that isn't empty.</summary>
    public static IEnumerable<int[]> SplitEntries(string? list) =>
        (list ?? "").Split('|', StringSplitOptions.RemoveEmptyEntries).Select(static entry => Split(entry, ',', 0));

    /// <summary>Splits and parses in the invariant culture; an empty piece gives <paramref name="defVal"/>.</summary>
    public static T[] Split<T>(string? str, char ch, T defVal) where T : IParsable<T>
    {
        if (str.IsNullOrEmpty()) return [];
        try
        {
            return Array.ConvertAll(str.Split(ch), piece => piece.Length == 0 ? defVal : T.Parse(piece, CultureInfo.InvariantCulture));
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            Log.Error($"Split<{typeof(T).Name}> ch={ch}\nstr={str}");
            throw;
        }
    }

    public static string Join<T>(this IEnumerable<T>? list, char ch) => list is null ? "" : string.Join(ch, list);

    public static string JoinStr<T>(this IEnumerable<T>? list, string str) => list is null ? "" : string.Join(str, list);

    /// <summary>Whether the local version is at least the server's, part by part as numbers.</summary>
    public static bool CheckVersion(string serverV, string version)
    {
        var local = version.Split('.');
        foreach (var (i, part) in serverV.Split('.').Index())
        {
            var order = int.Parse(local[i]).CompareTo(int.Parse(part));
            if (order != 0) return order > 0;
        }
        return true;
    }

    /// <summary>A number written with an exponent such as 1.5E3; any other text gives 0.0.</summary>
    public static decimal ChangeDataToD(string strData) => strData.Contains('E') ? decimal.Parse(strData, NumberStyles.Float) : 0.0m;

    /// <summary>Reads RRGGBB or RRGGBBAA. A pair that is no number counts as 0, and a text too short is white.</summary>
    public static Color HexStringToColor(this string hex)
    {
        if (hex.Length < 6) return Color.White;
        return RGBAToColor(Pair(0), Pair(2), Pair(4), hex.Length < 8 ? 255 : Pair(6));

        float Pair(int at) => byte.TryParse(hex.AsSpan(at, 2), NumberStyles.HexNumber, null, out var value) ? value : 0;
    }

    public static Color RGBToColor(float R, float G, float B) => RGBAToColor(R, G, B, 255);

    public static Color RGBAToColor(float R, float G, float B, float A) => new(R / 255, G / 255, B / 255, A / 255);

    /// <summary>RRGGBB, as rich-text tags take it.</summary>
    public static string ToHexString(this Color color) => $"{Byte(color.R):X2}{Byte(color.G):X2}{Byte(color.B):X2}";

    static int Byte(float channel) => (int)MathF.Round(Math.Clamp(channel, 0, 1) * 255);
}
