/*
 * Turns a list into its single ids, one at a time as the caller asks for them.
 */
using System.Globalization;

namespace Keepfall.ContentBuilder;

/// <summary>Short lists of ids such as "5 7-9 YP_1".</summary>
static class Numbers
{
    public static IEnumerable<string> Expand(string list)
    {
        foreach (var word in list.Split(' '))
        {
            // Only a word with exactly one hyphen is a range, with both ends included: 7-9 gives
            // 7, 8 and 9, while YP_1 stays as it is.
            if (word.Split('-') is not [var first, var last])
            {
                yield return word;
                continue;
            }
            for (var i = int.Parse(first); i <= int.Parse(last); i++) yield return i.ToString(CultureInfo.InvariantCulture);
        }
    }
}
