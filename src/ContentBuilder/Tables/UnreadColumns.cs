/*
 * Collects each word in the other tables, the XML files and the code, then reports the unit table
 * columns whose names aren't among them. Words in comments and texts count as well, so a reported
 * column is named nowhere, but one that isn't reported may still be unread.
 */
using System.Text.RegularExpressions;

namespace Keepfall.ContentBuilder;

/// <summary>Finds the columns of battle units that no tree, template, other table or code names: misspelled ones, whose values do nothing.</summary>
public static partial class UnreadColumns
{
    public static List<ContentError> Find(string contentDir, string codeDir)
    {
        // The key true holds the unit tables and false the rest, so that a column can't vouch for
        // itself.
        var tables = Directory.GetFiles(Path.Combine(contentDir, "tables"), "*.json", SearchOption.AllDirectories)
            .ToLookup(static file => TableSet.UnitTables.Contains(Path.GetFileNameWithoutExtension(file)));
        // Words are compared whole and without regard to case: hp_max isn't covered by hp and max.
        var words = tables[false]
            .Concat(Directory.EnumerateFiles(contentDir, "*.xml", SearchOption.AllDirectories))
            .Concat(Directory.EnumerateFiles(codeDir, "*.cs", SearchOption.AllDirectories))
            .SelectMany(static file => Word().Matches(File.ReadAllText(file)), static (_, word) => word.Value)
            .ToHashSet(StringComparer.OrdinalIgnoreCase);
        return
        [
            .. from file in tables[true]
               from row in DataNode.Parse(File.ReadAllBytes(file)).Items
               from column in row.Members
               where !words.Contains(column.Key)
               select new ContentError(file, column.Value.Line, $"nothing reads \"{column.Key}\""),
        ];
    }

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();
}
