/*
 * Turns the text parameters of stage records into typed values through one table of readers, keyed
 * by type. Read hands the value to its caller and lets malformed text throw, while FindMistake
 * runs the same readers over the parameters of an enum value, against the types in its caption,
 * and returns the first failure as a message. Numbers are parsed in the invariant culture, so the
 * machine's locale doesn't matter.
 */
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Keepfall.Game;

/// <summary>Reads the parameters of a stage's records. Commas separate numbers and the entries of lists, semicolons areas.</summary>
public static class StageText
{
    /// <summary>
    /// A type named in a caption needs an entry here: a failed lookup throws KeyNotFoundException,
    /// which FindMistake doesn't catch.
    /// </summary>
    static readonly Dictionary<Type, Func<string, object>> readers = new()
    {
        [typeof(string)] = static text => text,
        [typeof(int)] = static text => int.Parse(text, CultureInfo.InvariantCulture),
        [typeof(float)] = static text => Number(text),
        [typeof(List<string>)] = static text => text.Split(',').ToList(),
        [typeof(List<int>)] = static text => text.Split(',').Select(static part => int.Parse(part, CultureInfo.InvariantCulture)).ToList(),
        [typeof(Vector2)] = static text => text.Split(',') is [var x, var y] ? new Vector2(Number(x), Number(y)) : throw new FormatException("two numbers"),
        [typeof(Area)] = static text => ReadArea(text),
        [typeof(List<Area>)] = static text => text.Split(';').Select(ReadArea).ToList(),
        [typeof(TeamType)] = static text => Enum.Parse<TeamType>(text),
    };

    /// <summary>
    /// The cast unboxes, so a reader must return exactly the type of its key.
    /// </summary>
    public static T Read<T>(string text) => (T)readers[typeof(T)](text);

    /// <summary>The ranges of steps in a text such as [1],[1];[3],[5].</summary>
    public static IEnumerable<(int First, int Last)> Ranges(string text) =>
        text.Replace("[", "").Replace("]", "").Split(';').Select(Read<List<int>>).Select(static range => (range[0], range[^1]));

    /// <summary>What is wrong with the parameters of a value, or null.</summary>
    public static string? FindMistake(Enum value, IReadOnlyList<string> parameters)
    {
        // A value without a field of its own or without a caption passes unchecked.
        if (value.GetType().GetField($"{value}")?.GetCustomAttribute<CaptionAttribute>() is not { Types: var types }) return null;
        // Equal counts let the loop index both lists with i.
        if (types.Count != parameters.Count) return $"{value} has {types.Count} parameters, not {parameters.Count}";
        for (var i = 0; i < types.Count; i++)
        {
            try
            {
                // Run only for its exceptions; for a Vector2, 1,2,3 has three parts and throws
                // FormatException.
                readers[types[i]](parameters[i]);
            }
            catch (Exception e) when (e is FormatException or ArgumentException or OverflowException)
            {
                return $"{value}: '{parameters[i]}' is no {types[i].Name}";
            }
        }
        return null;
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    static Area ReadArea(string text) =>
        text.Split(',') is [var x, var y, var width, var height] ? new(Number(x), Number(y), Number(width), Number(height))
        : throw new FormatException("four numbers");
}
