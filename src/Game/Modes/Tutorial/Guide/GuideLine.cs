using System.Collections;
using System.Globalization;

namespace Keepfall.Game;

/// <summary>One line of a talk, as it is spoken.</summary>
/// <param name="Hero">Who speaks: 0 is the hero being played, -1 the player.</param>
/// <param name="Name">In place of the hero's own.</param>
/// <param name="Mood">The face to make, if there is one.</param>
/// <param name="Stays">The line stands while the player does what it says.</param>
public readonly record struct GuideLine(string Text, int Hero, NoviceC.ShowType Place, string Name, string Mood, bool Stays)
{
    /// <summary>Guide and line as a script has it -> the row of "novice_words" with what is said.</summary>
    static Dictionary<(int Guide, string Line), Hashtable> words = [];

    public static void SetWords(List<Hashtable> rows) => words = rows.ToDictionary(static row => (row.GetVal("guide", 0), row.GetVal("line", "")!));

    /// <param name="script">The text, the speaker, the place and maybe a name, with "$" between them.</param>
    public static GuideLine Read(int guide, string script)
    {
        var parts = script.Split('$');
        var row = words.GetValueOrDefault((guide, parts[0]));
        return new(
            row.GetVal("text", "") is { Length: > 0 } said ? said : parts[0],
            Number(1), (NoviceC.ShowType)(row.GetVal("place", 0) is > 0 and var place ? place : Number(2)), parts.ElementAtOrDefault(3) ?? "",
            row.GetVal("mood", "")!, row.GetVal("stay", 0) == 1);

        int Number(int part) => int.TryParse(parts.ElementAtOrDefault(part), CultureInfo.InvariantCulture, out var number) ? number : 0;
    }
}
