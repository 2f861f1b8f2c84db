/*
 * Compares each text of language_conf with two lists by id: how many placeholders are filled, and
 * how many pieces are wanted. Both are written as short lists that Numbered expands once, and they
 * must be changed together with the code that shows the text.
 */
using System.Text.RegularExpressions;

namespace Keepfall.ContentBuilder;

/// <summary>Texts have no more placeholders than the game fills, and as many pieces joined by | as it splits them into.</summary>
public sealed partial class Texts : ITableRule
{
    /// <summary>
    /// A count of 3 allows {0}, {1} and {2}.
    /// </summary>
    static readonly Dictionary<string, int> places = Numbered(
        (1, "18 20-22 50-52 110-113 116-119 121 123 136 198 207 213 215 229 244 397 406 407 409-411 424 426 427 429 431 435 452 474 478 484 495 497"),
        (1, "607 621 641 730 746 780 789 792 807 868 888 902 903 905 910-913 915-918 992 1223-1225 1351 1352 1400 1606-1609"),
        (2, "13 137 142 180 199 202 203 212 214 422 423 425 430 470 496 604 613 680 682 684 686 870 1165 1358 1800 1801"),
        (3, "216 1369"),
        (1, "631 688 1050"),
        (2, "1051"),
        (3, "1052 1053"),
        (5, "1227 1228"));

    static readonly Dictionary<string, int> pieces = Numbered(
        (2, "45 116 118 245-249 251-254 256-259 264-268 270-283 384-389 415 440 450 612 613 631"),
        (3, "137 142 743"),
        (4, "993 1401 1652"),
        (5, "1227 1228"));

    public void Check(TableSet tables)
    {
        foreach (var row in tables["language_conf"])
        {
            var (id, text) = (row.Text("key"), row.Text("value_cn"));
            // An id that isn't listed gives 0, so any placeholder in its text is an error. Using
            // fewer than the count is allowed.
            var filled = places.GetValueOrDefault(id);
            foreach (Match place in Place().Matches(text))
                if (int.Parse(place.Groups[1].ValueSpan) >= filled) row.Error($"text {id}: the game doesn't fill {place.Value}");
            if (pieces.TryGetValue(id, out var wanted) && text.Split('|').Length != wanted) row.Error($"text {id} must have {wanted} pieces joined by |");
        }
    }

    /// <summary>
    /// An id may occur only once in all the lists of a call, ranges included, because ToDictionary
    /// throws on a repeated key.
    /// </summary>
    static Dictionary<string, int> Numbered(params (int Count, string Texts)[] lists) =>
        lists.SelectMany(list => Numbers.Expand(list.Texts), (list, id) => (id, list.Count)).ToDictionary();

    /// <summary>
    /// Finds a single digit in braces only; {10} or {0:0} isn't matched and so isn't checked.
    /// </summary>
    [GeneratedRegex(@"\{(\d)\}")]
    private static partial Regex Place();
}
