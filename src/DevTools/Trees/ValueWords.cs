/*
 * Turns values into short rich text. The public Of runs a reader and hands its result to the
 * private one, which calls itself for the items of a list.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Formats the values of trees and units for designers.</summary>
static class ValueWords
{
    /// <summary>
    /// An exception from the reader becomes red text with its message's first line, so callers
    /// needn't catch it.
    /// </summary>
    public static string Of(Func<object?> read)
    {
        try
        {
            return Of(read());
        }
        catch (Exception e)
        {
            return $"<color=#c0392b>{e.Message.Split('\n')[0]}</color>";
        }
    }

    /// <summary>An error's message without its stack trace.</summary>
    public static string Headline(string error) => error.Trim().Split("   at ")[0].Trim().ReplaceLineEndings("  ");

    /// <summary>
    /// Strings must come before IEnumerable, or they would be split into characters. Null and lists
    /// without text give a dash.
    /// </summary>
    static string Of(object? value) => value switch
    {
        null => "-",
        float number => $"{number:0.##}",
        true => "<color=#2f8526>yes</color>",
        false => "<color=#c0392b>no</color>",
        string text => text,
        IEnumerable list => string.Join(", ", list.Cast<object?>().Select(Of)) is { Length: > 0 } all ? all : "-",
        _ => $"{value}",
    };
}
