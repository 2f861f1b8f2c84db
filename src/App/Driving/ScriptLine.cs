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
    public string Rest => string.Join(' ', Arguments) is var rest && rest is ['"', .. var inner, '"'] ? inner : rest;

    public static double? Number(string word) =>
        double.TryParse(word, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var number) && double.IsFinite(number) ? number : null;

    public Target Target(int index) => Driving.Target.Parse(Arguments[index]);

    public double Seconds(int index, double otherwise) =>
        index >= Arguments.Length ? otherwise : Number(Arguments[index]) ?? throw new StepFailedException($"{Arguments[index]} is no number of seconds");

    /// <summary>An amount of time, or that from now to a time of the day.</summary>
    public TimeSpan Duration(int index, DateTime now)
    {
        if (TimeOnly.TryParseExact(Arguments[index], "H:mm", CultureInfo.InvariantCulture, DateTimeStyles.None, out var time)) return time - TimeOnly.FromDateTime(now);
        return Arguments[index] is [.. var amount, var unit] && Number(amount) is { } number and < 1e6 && SecondsPerUnit.TryGetValue(unit, out var seconds)
            ? TimeSpan.FromSeconds(number * seconds)
            : throw new StepFailedException($"{Arguments[index]} is no time such as 90s, 30m, 26h, 7d or 12:30");
    }

    public override string ToString() => string.Join(' ', [Verb, .. Arguments]);

    [GeneratedRegex("""(?:"[^"]*"|\S)+""")]
    private static partial Regex Word();
}
