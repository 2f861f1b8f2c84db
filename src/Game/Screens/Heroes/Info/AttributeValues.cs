using System.Collections;
using System.Globalization;

namespace Keepfall.Game;

/// <summary>The "value" or "pve_value" of an attribute row: one for all levels or one a level, each a number that may end in "s" or "%".</summary>
public sealed class AttributeValues(Hashtable row, string key)
{
    /// <summary>The "valuetype" of a row.</summary>
    public const int Percent = 1, HasDetails = 2, Hidden = 3;

    readonly string[] pieces = row.GetVal(key, "").TrimEnd(',').Split(',');
    readonly bool percent = row.GetVal("valuetype", 0) == Percent;

    public static bool IsListed(Hashtable row) => row.GetVal("index", 0) > 0 && row.GetVal("valuetype", 0) != Hidden;

    /// <summary>Null for a value that is no number.</summary>
    public float? Number(int level) => float.TryParse(Piece(level).TrimEnd('s', '%'), CultureInfo.InvariantCulture, out var number) ? number : null;

    public string Text(int level) => Number(level) is { } number && !Piece(level).StartsWith('+') ? Format(number) : Piece(level);

    /// <summary>What the next level adds; empty when it changes nothing.</summary>
    public string Gain(int level) => Number(level + 1) - Number(level) is { } gain and not 0 ? (gain > 0 ? "+" : "") + Format(gain) : "";

    public string Format(float number) => percent
        ? (number * 100).ToString("0", CultureInfo.InvariantCulture) + "%"
        : number.ToString("0.##", CultureInfo.InvariantCulture) + (pieces[0] is [.., 's' or '%'] ? pieces[0][^1..] : "");

    string Piece(int level) => pieces[Math.Clamp(level - 1, 0, pieces.Length - 1)];
}
