/*
 * Ranks the known names by edit distance to the mistyped one and words the closest as the tail of
 * an error message.
 */
namespace Keepfall.Engine;

/// <summary>Suggestions for mistyped names.</summary>
public static class Nearest
{
    /// <summary>", did you mean X?", or nothing when no name comes close.</summary>
    public static string Hint(string name, IEnumerable<string> known)
    {
        var best = known.Select(k => (Name: k, Distance: Distance(name, k))).OrderBy(k => k.Distance).FirstOrDefault();
        // Five letters allow one edit, six allow two; an empty list leaves Name null.
        return best.Name is not null && best.Distance <= Math.Max(1, name.Length / 3) ? $", did you mean {best.Name}?" : "";
    }

    /// <summary>Edit distance, ignoring case.</summary>
    static int Distance(string a, string b)
    {
        var row = Enumerable.Range(0, b.Length + 1).ToArray();
        foreach (var letter in a)
        {
            // Column 0 counts the letters of a so far; diagonal keeps the previous row's value at
            // i - 1, which the loop has already overwritten.
            var diagonal = row[0]++;
            for (var i = 1; i <= b.Length; i++)
            {
                var change = char.ToLowerInvariant(letter) == char.ToLowerInvariant(b[i - 1]) ? diagonal : diagonal + 1;
                diagonal = row[i];
                row[i] = Math.Min(change, Math.Min(row[i], row[i - 1]) + 1);
            }
        }
        return row[^1];
    }
}
