namespace Keepfall.Game;

/// <summary>Helpers for screens: text formatting here; times, table rows and scenes in the other files.</summary>
public static partial class JExtensioon
{
    /// <summary>The value's number as text, for keys.</summary>
    public static string GetEnumToIndexStr<T>(this T context) where T : struct, Enum => EnumTool<T>.Number(context).ToString();

    /// <summary>A duration below a day, such as 1小时1分1秒 or 2分钟.</summary>
    public static string GetTimeString(int second)
    {
        var span = TimeSpan.FromSeconds(second);
        return Part(span.Hours, "小时") + Part(span.Minutes, span.Hours == 0 ? "分钟" : "分") + Part(span.Seconds, "秒");

        static string Part(int value, string unit) => value == 0 ? "" : value + unit;
    }

    /// <summary>Large numbers in short: 1.2万, 3亿.</summary>
    public static string ValueToUnit(int value) => value switch
    {
        <= 9999 => value.ToString(),
        < 100_000_000 => $"{Math.Round(value / 10_000f, 1)}万",
        _ => $"{Math.Round(value / 100_000_000f, 1)}亿",
    };
}
