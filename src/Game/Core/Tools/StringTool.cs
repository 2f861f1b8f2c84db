using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Keepfall.Game;

/// <summary>Small helpers for texts. Numbers are read and written by the device's culture.</summary>
public static partial class StringTool
{
    static readonly Dictionary<string, string> STRING_LOWER = [];

    public static bool IsNullOrEmpty([NotNullWhen(false)] this string? text) => string.IsNullOrEmpty(text);

    /// <summary>Replaces {0}, {1} and so on with the values; other braces are left alone.</summary>
    public static string QelFormat(this string text, params object[]? values)
    {
        for (var i = 0; i < values?.Length; i++) text = text.Replace($"{{{i}}}", values[i].ToString());
        return text;
    }

    /// <summary>Lower case, cached per string.</summary>
    public static string MyToLower(this string text)
    {
        if (!STRING_LOWER.TryGetValue(text, out var lower)) STRING_LOWER[text] = lower = text.ToLowerInvariant();
        return lower;
    }

    /// <summary>The member's name in lower case; null for a number without one.</summary>
    public static string? ToLower<T>(this T enumElement) where T : struct, Enum => EnumTool<T>.Instance.GetEnumStringLower(EnumTool<T>.Number(enumElement));

    public static int ToInt(this string? text) => text is null ? 0 : int.Parse(text);

    /// <summary>The MD5 hash as 32 lower-case hex digits.</summary>
    [SuppressMessage("Security", "CA5351", Justification = "Signatures that servers check are made with it; nothing relies on its strength.")]
    public static string GetMD5(this string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    /// <summary>The hash with which servers describe their files.</summary>
    [SuppressMessage("Security", "CA5351", Justification = "It finds damage on the way; nothing relies on its strength.")]
    public static byte[] GetMD5(Stream file) => MD5.HashData(file);

    public static string FormatBytes(int count) => FormatBytes((ulong)count);

    public static string FormatBytes(long count) => FormatBytes((ulong)count);

    public static string FormatBytes(ulong count) => count switch
    {
        < 1 << 10 => $"{count}B",
        < 1 << 20 => $"{(float)count / (1 << 10):F2}KB",
        < 1 << 30 => $"{(float)count / (1 << 20):F2}MB",
        _ => $"{(float)count / (1 << 30):F2}GB",
    };

    /// <summary>Whether the text contains a banned word, ignoring spaces.</summary>
    /// <param name="words">The client's own list without one.</param>
    public static bool HasPB(this string text, IReadOnlySet<string>? words = null)
    {
        words ??= PBTool.pbs;
        var dense = text.Replace(" ", "");
        return words.Any(word => word.Length > 0 && dense.Contains(word)) || PBTool.IsContainsPb(dense, words);
    }

    /// <inheritdoc cref="HasPB"/>
    public static string ReplacePB(this string text, string? replacement, IReadOnlySet<string>? words = null)
    {
        words ??= PBTool.pbs;
        foreach (var word in words)
            if (word.Length > 0) text = text.Replace(word, replacement);
        return PBTool.ReplacePB(text, replacement.IsNullOrEmpty() ? '*' : replacement[0], words);
    }

    /// <summary>Truncates with ".." a name wider than the limit; an ideograph counts 2, anything else 1.</summary>
    public static string Limit(this string text, int byteLimit)
    {
        var width = 0;
        for (var i = 0; i < text.Length; i++)
        {
            width += text[i] is >= '\u4e00' and <= '\u9fbb' ? 2 : 1;
            if (width > byteLimit) return text[..Math.Max(0, i - 1)] + "..";
        }
        return text;
    }

    /// <summary>Cuts a name that is wider than so many ideographs to its first characters and "..".</summary>
    public static string Shorten(this string name, int ideographs, int kept) => name.Limit(2 * ideographs) == name ? name : name[..kept] + "..";

    /// <summary>The cells row by row, eight to a byte, as Base64.</summary>
    public static string BoolArrayToString(this bool[,] cells)
    {
        var bytes = new byte[(cells.Length + 7) / 8];
        var k = 0;
        foreach (var cell in cells)
        {
            if (cell) bytes[k / 8] |= (byte)(1 << k % 8);
            k++;
        }
        return Convert.ToBase64String(bytes);
    }

    /// <summary>The inverse of <see cref="BoolArrayToString"/>; cells beyond the data keep their values.</summary>
    public static void StringToBoolArray(this string text, bool[,] cells)
    {
        var bytes = Convert.FromBase64String(text);
        var columns = cells.GetLength(1);
        for (var k = 0; k < cells.Length && k < bytes.Length * 8; k++)
            cells[k / columns, k % columns] = (bytes[k / 8] >> k % 8 & 1) == 1;
    }

    /// <summary>Removes the suffix once, unless it is the whole text.</summary>
    public static string QelTrimEnd(this string str, string end) =>
        end.Length < str.Length && str.EndsWith(end, StringComparison.Ordinal) ? str[..^end.Length] : str;

    /// <summary>Takes off one pair of round brackets that encloses the whole text.</summary>
    public static string DelBrackets(this string text)
    {
        if (text is not ['(', .. var inner, ')']) return text;
        var depth = 0;
        foreach (var c in inner)
        {
            depth += c switch { '(' => 1, ')' => -1, _ => 0 };
            if (depth < 0) return text;
        }
        return depth == 0 ? inner : text;
    }

    /// <summary>Decodes escapes like \u4e2d.</summary>
    public static string ToGB2312(this string text) => UnicodeEscape().Replace(text, static escape =>
        ((char)ushort.Parse(escape.Groups[1].ValueSpan, NumberStyles.AllowHexSpecifier)).ToString());

    /// <summary>Writes a web response to the log, headers and body; the body is used up.</summary>
    public static void Debug(this HttpResponseMessage response)
    {
        var text = new StringBuilder("[heads]\n");
        foreach (var (name, values) in response.Headers.Concat(response.Content.Headers)) text.Append($"{name}:{string.Join(",", values)}\n");
        using var body = new StreamReader(response.Content.ReadAsStream(), Encoding.UTF8);
        text.Append($"\n[ Content]\n{body.ReadToEnd()}\n======================END====================\n");
        Log.Info(text.ToString());
    }

    [GeneratedRegex(@"\\[uU](\w{4})")]
    private static partial Regex UnicodeEscape();
}
