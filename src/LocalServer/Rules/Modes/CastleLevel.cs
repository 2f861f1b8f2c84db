namespace Keepfall.LocalServer;

/// <summary>A level of the castle challenge, and what a true report of it can say.</summary>
public sealed class CastleLevel
{
    const int Special = 2, Unfinished = 4;

    /// <summary>Some monsters make more. The largest brood is worth six times its maker.</summary>
    const int WithBrood = 7;

    const string EnemyCore = "YP_CastleCore_Siege";

    static readonly Lazy<Dictionary<int, CastleLevel>> all = new(() => Tables.Get("castlecore_conf")
        .Where(static row => row.Int("type") != Unfinished).ToDictionary(static row => row.Id, static row => new CastleLevel(row)));

    readonly LevelConfigData plan;

    CastleLevel(Row row)
    {
        Row = row;
        plan = HashtableTool.JsonToObj<LevelConfigData>(row.Text("levelconfig"))!;
    }

    public Row Row { get; }

    public int Id => Row.Id;

    public bool IsEndless => Row.Int("type") == CastleCoreController.Endless;

    public bool IsOnMainLine => !IsEndless && Row.Int("type") != Special;

    public bool CostsEnergy => Row.Int("isfree") == 0;

    /// <summary>The level that has to be won before; 0 for the first.</summary>
    public int Before => Row.Int("lastid");

    /// <summary>Fight seconds until the last monster has come, or the enemy's core, whose fall ends the level.</summary>
    public float ShortestWin => field > 0 ? field : field = (
        from wave in plan.keyPointDatas
        from push in wave.levelConfig_PushEnemyDatas
        where push.randomSelectZone == 0
        let arrival = wave.timeRate * plan.allTime + push.delay + push.createInterval * (push.count - 1)
        select (IsCore: push.nfServantID == EnemyCore, Arrival: arrival)).Max().Arrival;

    /// <summary>Without the sign that more will come.</summary>
    public static IEnumerable<CastleLevel> All => all.Value.Values;

    public static CastleLevel? Find(int id) => all.Value.GetValueOrDefault(id);

    /// <summary>More than an endless run of so many fight seconds can bring.</summary>
    public float HighestScore(float seconds)
    {
        var loop = plan.keyPointDatas.Sum(static wave => wave.levelConfig_PushEnemyDatas.Sum(static group => group.count * Worth(group)));
        foreach (var range in plan.rangeDatas)
        {
            var group = range.levelConfig_PushEnemyData;
            var batches = 1 + (range.endRate - range.startRate) * plan.allTime / (group.count * group.createInterval + group.eachInterval);
            loop += (int)MathF.Ceiling(batches) * group.count * Worth(group);
        }
        var loops = 1 + (int)(MathF.Max(0, seconds - plan.allTime) / (plan.allTime - plan.endLessCycleTime)) + 1;
        var harder = Math.Max(1, Tables.Parameters.Int("pve_endless_cycle"));
        return seconds + WithBrood * Enumerable.Range(0, loops).Sum(number => loop * (1 + number / harder));
    }

    /// <summary>By the monster's size.</summary>
    static int Worth(LevelConfig_PushEnemyData group)
    {
        var tags = Tables.Get("nfservant").FirstOrDefault(row => row.Text("id") == group.nfServantID)?.Text("tags", "") ?? "";
        var size = Array.FindIndex(["小怪", "中怪", "大怪", "Boss"], tags.Contains);
        return size < 0 ? 0 : Tables.Parameters.Int("pve_endless_score_" + size);
    }
}
