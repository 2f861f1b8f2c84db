/*
 * Checks tables whose rows build on the row before, so the order of the rows matters here. The
 * ranks hand on the end of their range through reached, seasons are compared with their
 * predecessor, and levels with their position.
 */
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>Ranks, levels and seasons follow one another without a gap, and each rank has its chests.</summary>
public sealed class Ranks : ITableRule
{
    public void Check(TableSet tables)
    {
        var reached = 0;
        var unlocks = tables.By("duanweiunlock", "weiwang");
        foreach (var rank in tables["duanweitb"]) rank.Try(() =>
        {
            // A range such as 0~100 must be followed by one that begins at 100.
            var range = ZMethodTool.Split(rank.Text("weiwang"), '~', 0);
            if (range is not [var from, var to] || from != reached || to <= from) rank.Error($"weiwang must go on from {reached}");
            // Moves on even after an error, so that a single gap isn't reported again for all the
            // ranks that follow. An empty range leaves it as it was.
            reached = range.LastOrDefault(reached);
            if (!unlocks.ContainsKey(rank.Text("weiwang").Split('~')[0])) rank.Error("duanweiunlock has no row for where it begins");
        });

        var boxes = tables["box_config"].Select(box => (box.Number("BoxNum"), box.Number("jiewei"))).ToHashSet();
        // All 27 pairs of kind and step are needed. A missing chest has no row of its own, so the
        // error goes to the first row of the table.
        for (var kind = 1; kind <= 3; kind++)
            for (var step = 1; step <= 9; step++)
                if (!boxes.Contains((kind, step))) tables["box_config"][0].Error($"there is no chest of BoxNum {kind} and jiewei {step}");
        foreach (var box in tables["box_config"])
            if (box.Number("mincoin") > box.Number("maxcoin") || box.Number("mingem") > box.Number("maxgem")) box.Error("the least is more than the most");

        var seasons = tables["season"];
        for (var i = 0; i < seasons.Count; i++)
        {
            // The times are compared as text, which agrees with their order in time only if all
            // are written alike, with the largest unit first and leading zeros.
            var (start, end) = (seasons[i].Text("season_start"), seasons[i].Text("season_end"));
            var endBefore = i > 0 ? seasons[i - 1].Text("season_end") : "";
            if (string.CompareOrdinal(start, end) >= 0 || string.CompareOrdinal(start, endBefore) <= 0)
                seasons[i].Error("a season must begin after the end of the one before, and end later than it begins");
        }

        // Levels begin at 1 in the first row, so the third row must have level 3.
        foreach (var table in (string[])["castle_level", "zhanghao_level", "group_conf"])
            foreach (var (i, row) in tables[table].Index())
                if (row.Number("level") != i + 1) row.Error($"here belongs level {i + 1}");
    }
}
