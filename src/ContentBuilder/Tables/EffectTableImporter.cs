/*
 * Turns each member of an effects file into a serialized table, with the column types that the
 * game's code expects. Import calls Read once for each table; Read checks a row, adds the columns
 * it needs, and fills its cells through ValueOf. The type that AddMissingColumns gives a column
 * and the type of the value from ValueOf belong together, so a new special column needs a change
 * in both places.
 */
using DOzazuDezuded;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>
/// Makes typed tables of the arena's movements: each entry of the file is the table of a moment, in which a panel's class has a row. A table whose name
/// is no moment, such as that of a list, keeps its rows by name.
/// </summary>
public sealed class EffectTableImporter : IImporter
{
    /// <summary>
    /// Column names as they stand in the sources; they are also written into the tables, so
    /// changing one here means changing the data and its readers.
    /// </summary>
    const string Class = "脚本类型", Moment = "动效类型";

    /// <summary>In seconds.</summary>
    const float LongestTime = 3;

    /// <summary>All other columns are numbers.</summary>
    static readonly Dictionary<string, Type> special = new()
    {
        [Class] = typeof(SType),
        ["Key"] = typeof(int),
        ["TweenEase"] = typeof(ArenaTweenType),
        [Moment] = typeof(ArenaDynamicEffectType),
        ["动效名称"] = typeof(string),
    };

    public bool Takes(string path) => path.EndsWith("effects.json", StringComparison.Ordinal);

    /// <summary>
    /// Looked up by reflection in the game's types; the base class itself is not among them.
    /// </summary>
    static IEnumerable<Type> Panels => GameCode.Types.Where(static type => type.IsSubclassOf(typeof(ArenaObjElement_CheckUpdate)));

    public void Import(SourceFile source)
    {
        // Read runs inside the write callback, before Add stores a product. A table with a mistake
        // therefore leaves no asset, while Try records the mistake and lets the next table follow.
        foreach (var (name, rows) in source.ReadJson().Members)
            source.Try(rows.Line, () => source.Add(AssetKind.Data, name, writer => writer.Write(TableDataInfo._SerializeData(Read(name, rows))), rows.Line));
    }

    static Table Read(string name, DataNode rows)
    {
        var moment = ArenaDynamicEffectType.Convert(name);
        var table = new Table(name);
        HashSet<(string, float)> known = [];
        foreach (var source in rows.Items)
        {
            var panel = source.Find(Class)?.Text;
            // True when just one of the two is null: a row without a class in a moment's table, or
            // a row with a class in any other table.
            if (panel is null != moment is null)
            {
                var moments = string.Join(' ', ArenaDynamicEffectType.Values.Select(static each => each.Name));
                throw new ContentException($"rows of a moment have a {Class}, others a name; the moments are {moments}", source.Line);
            }
            // A missing Key counts as 0, so a row without one clashes with a row of the same panel
            // that has Key 0.
            if (panel is not null && !known.Add((panel, source.Find("Key")?.Number ?? 0)))
                throw new ContentException($"{panel} has two rows with one Key", source.Line);
            // Has to come before NewRow and the filling of cells, as a later row may bring columns
            // that no earlier one had. The moment's column comes from the table's name.
            AddMissingColumns(table, moment is null ? source.Members.Keys : source.Members.Keys.Append(Moment));
            var row = table.NewRow();
            foreach (var (column, value) in source.Members) row[column].Value = ValueOf(column, value);
            if (moment is not null) row[Moment].Value = moment;
            table.AddRow(row);
        }
        return table;
    }

    static void AddMissingColumns(Table table, IEnumerable<string> columns)
    {
        foreach (var column in columns)
            if (!table.Columns.Contains(column)) table.AddColumn(column, special.GetValueOrDefault(column, typeof(float)));
    }

    static object ValueOf(string column, DataNode value)
    {
        if (column == Class)
        {
            var panel = Panels.FirstOrDefault(panel => panel.Name == value.Text);
            return new SType(panel ?? throw new ContentException($"no panel of the arena has the class {value.Text}", value.Line));
        }
        if (column == "Key") return (int)value.Number;
        if (column == "TweenEase") return ArenaTweenType.Convert(value.Text) ?? throw new ContentException($"there is no curve {value.Text}", value.Line);
        if (value.IsText) return value.Text;
        // Columns whose name ends in the word for time are held to the limit: 3 passes, 3.5 is a
        // mistake.
        if (column.EndsWith("时间", StringComparison.Ordinal) && value.Number is < 0 or > LongestTime)
            throw new ContentException($"{column} lies between 0 and {LongestTime} s", value.Line);
        return value.Number;
    }
}
