using System.Collections;

namespace Keepfall.Game;

/// <summary>Ranks by rank points, the steps within them, and the chests of each rank.</summary>
public static partial class GamePara
{
    /// <summary>The ranks from which players count as advanced, and as the best.</summary>
    const int AdvancedRank = 6, TopRank = 12;

    /// <summary>Ranks above this one get the chests of this one.</summary>
    const int BoxSteps = 9;

    /// <summary>Duels give chests of the kinds 1 to 4.</summary>
    const int DuelBoxKinds = 4;

    /// <summary>The rank with that many points; null beyond the highest.</summary>
    public static Hashtable? GetDuanWeiConfig(int point) => duanweitb.Values.FirstOrDefault(rank => PointsOf(rank).Contain(point));

    public static Hashtable? GetDuanWeitbConfig(int point) => GetDuanWeiConfig(point);

    public static int GetDuanWei(int point) => GetDuanWeiConfig(point).GetVal("id", 1);

    /// <summary>1 for beginners, 2 for advanced players, 3 for the best.</summary>
    public static int GetRankLevel(int weiwang) => weiwang < PointsOf(duanweitb[AdvancedRank]).From ? 1 : weiwang < PointsOf(duanweitb[TopRank]).From ? 2 : 3;

    /// <summary>The last step reached with that many points, or else the first one.</summary>
    public static Hashtable GetDuanWeiUnLockConfig(int point) => GetDuanWeiUnLockConfig2(point) ?? duanweiunlocklist[0];

    public static Hashtable? GetDuanWeiUnLockConfig2(int point) => duanweiunlocklist.FindLast(step => Points(step) <= point);

    /// <summary>The first step of a rank.</summary>
    public static Hashtable? GetDuanWeiUnLockConfigByJieWei(int jiewei) => jiewei == 0 ? Missing("不存在的阶位:0") : GetDuanWeiUnLockConfigByJieWei2(jiewei);

    /// <summary>The same; 0 gives the first step that doesn't begin a rank.</summary>
    public static Hashtable? GetDuanWeiUnLockConfigByJieWei2(int jiewei) =>
        duanweiunlocklist.With("jiewei", jiewei).FirstOrDefault() ?? Missing("不存在的阶位:" + jiewei);

    /// <summary>How many steps of the present rank are reached, and how many it has.</summary>
    public static int[] GetStarts(int nowWeiWang)
    {
        var (reached, total) = (1, 1);
        foreach (var step in duanweiunlocklist)
        {
            var isReached = nowWeiWang >= Points(step);
            if (step.GetVal("jiewei", 0) == 0) (reached, total) = (reached + (isReached ? 1 : 0), total + 1);
            else if (isReached) (reached, total) = (1, 1);
            else break;
        }
        return [reached, total];
    }

    /// <summary>The step that unlocks a castle part or a skill.</summary>
    public static Hashtable? GetDuanweiUnlockItemData(int id)
    {
        var column = id is >= 7000 and <= 8000 ? "castlecom" : "skillids";
        var step = duanweiunlock.Values.LastOrDefault(step => step.Lists(column, '|', id));
        if (step is not null) duanweiItemUnlockWeiwang = step;
        return step;
    }

    public static Hashtable GetPvPPrize(int boxId) => pvpprize_config.GetValueOrDefault(boxId) ?? throw new KeyNotFoundException("不存在的宝箱:" + boxId);

    /// <summary>The chest of a kind for the player's rank.</summary>
    public static int GetCurrentDanBoxToolId(int boxId)
    {
        var rank = Math.Clamp(ZUserData.instance?.GetUserField(UserDataFieldType.当前段位) ?? 0, 1, BoxSteps);
        var box = boxDataByBoxNum.GetValueOrDefault(boxId).With("jiewei", rank).FirstOrDefault();
        return (box ?? Missing($"宝箱数据有问题 宝箱id：{boxId} 当前段位：{rank}")).GetVal("id", 0);
    }

    /// <summary>The chests that duels of this rank give, one of each kind.</summary>
    public static IEnumerable<int> GetDuelBoxes(int rank) =>
        from kind in Enumerable.Range(1, DuelBoxKinds) from box in boxDataByBoxNum[kind].With("jiewei", Math.Min(rank, BoxSteps)) select box.GetVal("id", 0);

    public static Hashtable GetRankLimitData(int rankid) => rankLimitConfig[rankid];

    /// <summary>The highest mark that so many season honours earn.</summary>
    public static Hashtable? GetMatchSeasonHonor(int kingCount) => MATCH_SEASON_HONOR.Find(honor => honor.GetVal("honor_king_count", 0) <= kingCount);

    static int Points(Hashtable step) => step.GetVal("weiwang", 0);

    /// <summary>A range of rank points such as 100~200. The second number begins the next range; anything but two numbers contains nothing.</summary>
    static (int From, int To) PointsOf(Hashtable? row) =>
        ZMethodTool.Split(row.GetVal<string>("weiwang"), '~', 0) is [var from, var to] ? (from, to) : (-1, -1);

    static bool Contain(this (int From, int To) points, int point) => points.From <= point && point < points.To;
}
