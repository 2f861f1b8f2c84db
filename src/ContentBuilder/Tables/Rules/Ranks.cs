using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>Ranks, levels and seasons follow one another without a gap, and each rank has its chests.</summary>
public sealed class Ranks : ITableRule
{
    public void Check(TableSet tables)
    {
        var reached = 0;
        var unlocks = tables.By("duanweiunlock", "weiwang");
        foreach (var rank in tables["duanweitb"])
        {
            if (ZMethodTool.Split(rank.Text("weiwang"), '~', 0) is not [var from, var to] || from != reached || to <= from) rank.Error($"weiwang must go on from {reached}");
            else reached = to;
            if (!unlocks.ContainsKey(rank.Text("weiwang").Split('~')[0])) rank.Error("duanweiunlock has no row for where it begins");
        }

        var boxes = tables["box_config"].Select(box => (box.Number("BoxNum"), box.Number("jiewei"))).ToHashSet();
        for (var kind = 1; kind <= 3; kind++)
            for (var step = 1; step <= 9; step++)
                if (!boxes.Contains((kind, step))) tables["box_config"][0].Error($"there is no chest of BoxNum {kind} and jiewei {step}");
        foreach (var box in tables["box_config"])
            if (box.Number("mincoin") > box.Number("maxcoin") || box.Number("mingem") > box.Number("maxgem")) box.Error("the least is more than the most");

        var seasons = tables["season"];
        for (var i = 0; i < seasons.Count; i++)
        {
            var start = seasons[i].Text("season_start");
            if (string.CompareOrdinal(start, seasons[i].Text("season_end")) >= 0 || i > 0 && string.CompareOrdinal(start, seasons[i - 1].Text("season_end")) <= 0)
                seasons[i].Error("a season begins after the one before and ends later");
        }

        foreach (var table in (string[])["castle_level", "zhanghao_level", "group_conf"])
            foreach (var (i, row) in tables[table].Index())
                if (row.Number("level") != i + 1) row.Error($"here belongs level {i + 1}");
    }
}
