namespace Keepfall.Game;

/// <summary>Finds banned words, also with up to a number of other characters between two of their own.</summary>
public static class ShieldWord
{
    public static bool Contains(string text, IEnumerable<string> words, int gap)
    {
        foreach (var word in words)
        {
            var at = 0;
            if (word.Length > 0 && FindNext(text, word, gap, ref at, out _)) return true;
        }
        return false;
    }

    /// <summary>Overwrites each banned word, and what stands between its characters.</summary>
    public static string Replace(string text, IEnumerable<string> words, int gap, char mask)
    {
        var masked = text.ToCharArray();
        foreach (var word in words)
        {
            if (word.Length == 0) continue;
            var at = 0;
            while (FindNext(masked, word, gap, ref at, out var start)) masked.AsSpan(start..at).Fill(mask);
        }
        return new string(masked);
    }

    /// <summary>Searches from <paramref name="at"/>, and sets it to the position after the word.</summary>
    static bool FindNext(ReadOnlySpan<char> text, string word, int gap, ref int at, out int start)
    {
        int matched = 0, inWord = 0, skipped = 0, last = 0;
        start = 0;
        while (at < text.Length)
        {
            if (text[at] == word[inWord])
            {
                if (matched++ == 0) start = at;
                last = at++;
                skipped = 0;
                if (++inWord == word.Length) return matched == inWord;
            }
            else if (matched == 0)
            {
                at++;
                inWord = 0;
            }
            else if (skipped++ == gap)
            {
                // Too far apart: the last matched character is looked for again, further on.
                at = last + 1;
                inWord--;
                matched = 0;
            }
            else at++;
        }
        return false;
    }
}
