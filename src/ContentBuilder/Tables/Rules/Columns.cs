/*
 * Compares the rows of each table with one another, without a list of expected columns. The first
 * row sets which columns there must be, and the majority of the values decides which columns are
 * numeric. Keys come from the attributes on the fields of GamePara, which are read once by
 * reflection. Unit tables skip the comparison of columns but go through the other two checks.
 */
using System.Collections;
using System.Reflection;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>All rows of a table have the same columns, with numbers where most have them, and no two have the same key.</summary>
public sealed class Columns : ITableRule
{
    /// <summary>
    /// A lookup, because several fields may read one table by different keys. For a table that no
    /// field names it gives an empty sequence, so that table's keys aren't checked.
    /// </summary>
    static readonly ILookup<string, string> keys =
        (from field in typeof(GamePara).GetFields()
         where field.FieldType != typeof(List<Hashtable>)
         let table = field.GetCustomAttribute<TableAttribute>()
         where table is not null
         select table).ToLookup(table => table.Name, table => table.Key);

    public void Check(TableSet tables)
    {
        foreach (var name in tables.Names)
        {
            var rows = tables[name];
            // Units may have columns of their own, which only their trees read.
            if (!TableSet.UnitTables.Contains(name)) CompareColumns(rows);
            CheckNumbers(rows);
            foreach (var key in keys[name]) CheckKey(rows, key);
        }
    }

    static void CompareColumns(IReadOnlyList<TableRow> rows)
    {
        // The first row is the measure even if it is the odd one: then the others are reported and
        // it isn't.
        var known = rows.Count == 0 ? [] : rows[0].Values.Keys.Cast<string>().ToHashSet();
        foreach (var row in rows)
        {
            var other = row.Values.Keys.Cast<string>().ToHashSet();
            // What remains are the columns that just one of the two rows has, so missing and
            // surplus ones are both named.
            other.SymmetricExceptWith(known);
            if (other.Count > 0) row.Unreadable($"the columns differ from those of the first row: {string.Join(", ", other)}", other);
        }
    }

    /// <summary>The game would read such a text as 0.</summary>
    static void CheckNumbers(IReadOnlyList<TableRow> rows)
    {
        // A column is numeric when more than half of its values are int or float: 3 of 5 suffice
        // (6 > 5), 2 of 4 don't (4 > 4 is false). Rows without the column don't count. Empty texts
        // do count towards the total, though they aren't reported below.
        var numeric = rows.SelectMany(static row => row.Values.Cast<DictionaryEntry>()).GroupBy(static cell => cell.Key, static cell => cell.Value)
            .Where(static column => 2 * column.Count(static value => value is int or float) > column.Count()).Select(static column => column.Key).ToHashSet();
        foreach (var row in rows)
            foreach (DictionaryEntry cell in row.Values)
                if (numeric.Contains(cell.Key) && cell.Value is string { Length: > 0 } text && NFUnit.String2Float(text) is null)
                    row.Unreadable($"{cell.Key} must be a number, not \"{text}\"", (string)cell.Key);
    }

    static void CheckKey(IReadOnlyList<TableRow> rows, string key)
    {
        // Keys are compared as text. The first row with a key passes, and each later one with the
        // same key is reported.
        var seen = new HashSet<string>();
        foreach (var row in rows)
        {
            if (!row.Values.ContainsKey(key)) row.Error($"the key {key} is missing");
            else if (!seen.Add(row.Text(key))) row.Error($"{key} {row.Text(key)} is there already");
        }
    }
}
