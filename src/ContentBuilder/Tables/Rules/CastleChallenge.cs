/*
 * Checks the castle challenge in two passes that depend on their order. Check first measures each
 * row of "castle_parts" into a dictionary of sizes. Then each level is checked against that
 * dictionary: CheckFirstParts places the starting parts on the grid, and CheckLevel reads the
 * level's JSON plan for monsters, times and goals. A last loop looks at machines and needs
 * neither. Faults are reported on the row they belong to, so one run can name several.
 */
using System.Collections;
using System.Globalization;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>
/// The levels of the castle challenge have three goals, and send only monsters that exist and that their preview shows. Their castles fit the field, and
/// machines have intervals of their own there.
/// </summary>
public sealed class CastleChallenge : ITableRule
{
    /// <summary>
    /// Paths are numbered from 0, so 6 is the last one allowed.
    /// </summary>
    const int Paths = 7;

    /// <summary>A cell that the player sees is two rows of the castle's grid.</summary>
    const int RowsOfCell = 2;

    /// <summary>Kinds of level: a sign that more will come, and one without goals.</summary>
    const int Unfinished = 4, Endless = 5;

    /// <summary>
    /// The sizes must be complete before the first level is checked, since a part that is absent
    /// from them is reported as not existing.
    /// </summary>
    public void Check(TableSet tables)
    {
        Dictionary<string, (int Columns, int Rows)> sizes = [];
        foreach (var part in tables["castle_parts"])
        {
            // The id is entered before Size can fail. A part with unreadable cells then counts as
            // existing with size 0 by 0, and levels that use it don't report it as missing as
            // well.
            sizes[part.Text("id")] = default;
            part.Try(() =>
            {
                var size = sizes[part.Text("id")] = Size(part);
                if (part.Number("castlecoreuse") == 1 && size.Rows < RowsOfCell) part.Error($"castlecoreuse: it must be at least {RowsOfCell} rows high");
            });
        }
        foreach (var level in tables["castlecore_conf"]) level.Try(() => CheckLevel(level, tables, sizes));
        // Having the column is what counts, whatever its value: a machine with "eachtimeinterval"
        // needs both other columns, and one of them alone is still an error.
        foreach (var machine in tables.Units.Where(static unit => unit.Values.ContainsKey("eachtimeinterval")))
            if (!machine.Values.ContainsKey("startinterval_castlecore") || !machine.Values.ContainsKey("eachtimeinterval_castlecore"))
                machine.Error("eachtimeinterval needs startinterval_castlecore and eachtimeinterval_castlecore beside it");
    }

    /// <summary>
    /// An unfinished level is left before anything of it is read, so its plan and castle may be
    /// empty. For other kinds, a plan that can't be read as a table becomes an empty one and fails
    /// below for want of monsters and a time.
    /// </summary>
    static void CheckLevel(TableRow level, TableSet tables, Dictionary<string, (int Columns, int Rows)> sizes)
    {
        var kind = level.Number("type");
        if (kind == Unfinished) return;
        CheckFirstParts(level, sizes);
        var plan = HashtableTool.JsonToHashtable(level.Text("levelconfig")) ?? [];
        // Monsters come from two places: a key point holds a list of pushes, a range just one. A
        // range without its push adds an empty table, which names no monster and so fails the unit
        // lookup instead of being passed over.
        var pushes = Rows(plan, "keyPointDatas").SelectMany(point => Rows(point, "levelConfig_PushEnemyDatas"))
            .Concat(Rows(plan, "rangeDatas").Select(range => range.GetVal<Hashtable>("levelConfig_PushEnemyData") ?? []))
            .ToArray();
        // Only what stands before the first comma of each entry is compared: "A,1|B,2" shows A and
        // B.
        var shown = level.Text("enemyInfo").Split('|').Select(enemy => enemy.Split(',')[0]).ToHashSet();
        foreach (var push in pushes)
        {
            var monster = push.GetVal("nfServantID", "");
            if (!tables.By("units").ContainsKey(monster)) level.Error($"levelconfig: there is no unit {monster}");
            else if (!shown.Contains(monster)) level.Error($"enemyInfo doesn't show {monster}");
            // A missing path reads as 0 and passes, while a missing count reads as 0 and is
            // reported.
            if (push.GetVal("path", 0) is < 0 or >= Paths || push.GetVal("count", 0) < 1)
                level.Error($"levelconfig: {monster} needs a path from 0 to {Paths - 1} and a count");
        }
        // Both ends are allowed, and a missing timeRate reads as 0. The ranges aren't looked at
        // here.
        if (Rows(plan, "keyPointDatas").Exists(static wave => wave.GetVal("timeRate", 0f) is < 0 or > 1))
            level.Error("levelconfig: a timeRate must be from 0 to 1");
        if (pushes.Length == 0 || plan.GetVal("allTime", 0f) <= 0) level.Error("levelconfig needs monsters and a time");
        // The order counts too: goals 1, 3, 2 are refused, as is a fourth goal. An endless level
        // may have any goals or none.
        if (kind != Endless && !Rows(plan, "levelConditions").Select(goal => goal.GetVal("conditionType", 0)).SequenceEqual([1, 2, 3]))
            level.Error("levelconfig needs the goals 1, 2 and 3");
        foreach (var id in level.Ids("maincastle").Concat(level.Ids("unlock_part")))
            if (tables.By("castle_parts")[id].Number("castlecoreuse") == 0) level.Error($"part {id} can't be used in this mode");
    }

    /// <summary>What stands in the castle from the start. An entry without a part is the free brick.</summary>
    static void CheckFirstParts(TableRow level, Dictionary<string, (int Columns, int Rows)> sizes)
    {
        // An entry is x, y and perhaps a part id. With fewer than two numbers, or a negative one,
        // it doesn't match the pattern and is reported. y must be even, so that a part starts on a
        // whole cell. On a field 10 columns wide, a part of 2 columns may stand at x 8 (8 + 2 =
        // 10) but not at 9.
        foreach (var cell in ZMethodTool.SplitEntries(level.Text("initcastle")))
        {
            var id = cell.Length > 2 ? cell[2] : CastleCoreController.FreeBrick;
            if (!sizes.TryGetValue(id.ToString(CultureInfo.InvariantCulture), out var size)) level.Error($"initcastle: there is no part {id}");
            else if (cell is not [>= 0 and var x, >= 0 and var y, ..] || y % RowsOfCell != 0 || x + size.Columns > level.Number("width")
                || y + size.Rows > level.Number("height"))
                level.Error($"initcastle: part {id} can't stand at {string.Join(',', cell.Take(2))}");
        }
    }

    /// <summary>
    /// Cells count from 0, so the size is the highest column and row plus one: "0,0;1,0;1,1" gives
    /// 2 columns and 2 rows. Max throws when there are no cells, so the caller runs this inside
    /// Try.
    /// </summary>
    static (int Columns, int Rows) Size(TableRow part)
    {
        var cells = ZMethodTool.SplitEntries(part.Text("cells").Replace(';', '|'));
        return (cells.Max(static cell => cell[0]) + 1, cells.Max(static cell => cell[1]) + 1);
    }

    /// <summary>
    /// A missing list counts as empty, so callers can go through it without a test for null.
    /// </summary>
    static List<Hashtable> Rows(Hashtable table, string key) => table.GetValList<Hashtable>(key) ?? [];
}
