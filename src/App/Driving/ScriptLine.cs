using System.Globalization;
using System.Text.RegularExpressions;

namespace Keepfall.Driving;

/// <summary>One line of a script, split into words. Quotes hold a word together, and # begins a comment.</summary>
sealed partial class ScriptLine
{
    static readonly Dictionary<char, double> SecondsPerUnit = new() { ['s'] = 1, ['m'] = 60, ['h'] = 3600, ['d'] = 86400 };

    public ScriptLine(string text)
    {
        string[] words = [.. Word().Matches(text).Select(word => word.Value).TakeWhile(word => !word.StartsWith('#'))];
        Verb = words.FirstOrDefault("");
        Arguments = [.. words.Skip(1)];
    }

    /// <summary>Empty for a line that does nothing.</summary>
    public string Verb { get; }

    public string[] Arguments { get; }

    /// <summary>All arguments as one text, without quotes around it.</summary>
    public string Rest
    {
        get
        {
            var rest = string.Join(' ', Arguments);
            return rest is ['"', .. var inner, '"'] ? inner : rest;
        }
    }

    public static double? Number(string word) =>
        double.TryParse(word, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var number) && double.IsFinite(number) ? number : null;

    public Target Target(int index) => Driving.Target.Parse(Arguments[index]);

    public double Seconds(int index, double otherwise) =>
        index >= Arguments.Length ? otherwise : Number(Arguments[index]) ?? throw new StepFailedException($"{Arguments[index]} is no number of seconds");

    /// <summary>An amount of time, or that from now to a time of the day, or to the next day of a series.</summary>
    public TimeSpan Duration(int index, DateTime now)
    {
        var word = Arguments[index];
        if (TimeOnly.TryParseExact(word, "H:mm", CultureInfo.InvariantCulture, DateTimeStyles.None, out var time)) return time - TimeOnly.FromDateTime(now);
        if (word.Split('/') is [var day, var every]
            && DateTime.TryParseExact(day, "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var first)
            && Amount(every) is { Ticks: > 0 } period)
            return period - TimeSpan.FromTicks((now - first).Ticks % period.Ticks);
        return Amount(word) ?? throw new StepFailedException($"{word} is no time such as 90s, 30m, 26h, 7d, 12:30 or 2025-01-27/28d");
    }

    public override string ToString() => string.Join(' ', [Verb, .. Arguments]);

    static TimeSpan? Amount(string word) =>
        word is [.. var amount, var unit] && Number(amount) is { } number and < 1e6 && SecondsPerUnit.TryGetValue(unit, out var seconds)
        ? TimeSpan.FromSeconds(number * seconds)
        : null;

    [GeneratedRegex("""(?:"[^"]*"|\S)+""")]
    private static partial Regex Word();
}
