/*
 * Searches the program's source with regular expressions, class by class, and looks up the numbers
 * found in language_conf. NumbersIn collects them from three places: constants by the end of their
 * name, arguments of calls that show a text, and members of LanguageValueType.
 */
using System.Text.RegularExpressions;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>The texts that code shows by number exist. A call that takes such a number tells them, or a constant that is named after a text.</summary>
public sealed partial class TextsInCode : ITableRule
{
    public void Check(TableSet tables)
    {
        var texts = tables.By("language_conf", "key");
        // The parts of a class share their constants.
        foreach (var parts in Directory.EnumerateFiles(ProjectContent.ProgramCode, "*.cs", SearchOption.AllDirectories).GroupBy(NameOfClass))
        {
            // The parts are joined before the search, so a call in one part finds a constant
            // declared in another.
            foreach (var id in NumbersIn(string.Concat(parts.Select(File.ReadAllText))).Distinct())
                if (!texts.ContainsKey($"{id}")) tables["language_conf"][0].Error($"there is no text {id}: {parts.Key} shows it");
        }

        // Windows.Shop.cs and Windows.cs both belong to Windows.
        static string NameOfClass(string path) => Path.GetFileName(path).Split('.')[0];
    }

    /// <summary>The numbers of texts in the source of a class.</summary>
    public static IEnumerable<int> NumbersIn(string source)
    {
        var constants = new Dictionary<string, int>();
        // One declaration can have several constants, as in const int A = 1, B = 2; so names and
        // values are paired by position.
        foreach (Match constant in Constants().Matches(source))
            foreach (var (name, value) in constant.Groups["name"].Captures.Zip(constant.Groups["value"].Captures))
                constants[name.Value] = int.Parse(value.ValueSpan);

        foreach (var (name, value) in constants)
            if (name.EndsWith("Text", StringComparison.Ordinal) || name.EndsWith("Help", StringComparison.Ordinal)) yield return value;
        foreach (Match call in Calls().Matches(source))
        {
            // An argument that is neither a number nor a known constant, such as a variable, is
            // passed over.
            foreach (Capture argument in call.Groups["text"].Captures)
                if (int.TryParse(argument.ValueSpan, out var value) || constants.TryGetValue(argument.Value, out value)) yield return value;
        }
        // With the static import, members stand without their type's name, so every word is tried
        // and Enum.TryParse sorts out the rest.
        var members = source.Contains("using static Keepfall.Game.LanguageValueType;") ? Words() : Members();
        foreach (Match member in members.Matches(source))
            if (Enum.TryParse<LanguageValueType>(member.Value, out var text)) yield return (int)text;
    }

    [GeneratedRegex(@"const int (?:(?<name>\w+) = (?<value>\d+)(?:, |;))+")]
    private static partial Regex Constants();

    /// <summary>
    /// Looks at the first argument only. If that is a choice such as big ? 12 : 13, both numbers
    /// are captured.
    /// </summary>
    [GeneratedRegex(
        @"\b(?:Language\.Get|ShowMessage|OpenTextPopWindow|AddTextPopWindowClick|AddToolDialogClick)\((?:[^;""(][^;""]*? \? (?<text>\w+) : )?(?<text>\w+)[,)]")]
    private static partial Regex Calls();

    [GeneratedRegex(@"(?<=\bLanguageValueType\.)\w+")]
    private static partial Regex Members();

    /// <summary>
    /// A word must not begin with a digit, because Enum.TryParse also accepts plain numbers and
    /// would take any of them for a text.
    /// </summary>
    [GeneratedRegex(@"\b[^\W\d]\w+")]
    private static partial Regex Words();
}
