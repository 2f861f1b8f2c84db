using System.Collections;
using static Keepfall.Game.RedPointModuleType;

namespace Keepfall.Game;

/// <summary>The battle pass. Each level has a free award, and an advanced one for players who have bought the pass.</summary>
public sealed partial class ZUserData
{
    const int FreePass = 1, AdvancedPass = 2, ThisSeason = -1;

    Hashtable? _warMakeHas, kingOrderData;

    /// <summary>-1 until loaded.</summary>
    public int warMakeLevel = -1, warMakeProgress = -1;

    /// <summary>Medals gained after the last level, which will be turned into coins.</summary>
    public int warMakeCoinAward;

    /// <summary>1 free, 2 bought.</summary>
    public int warMakeType { get; private set; } = FreePass;

    /// <summary>The highest level that the server allows for now.</summary>
    public int warMakeServerMaxLv { get; private set; }

    /// <summary>The levels whose award was claimed.</summary>
    public List<int> warMakeFreeAwards { get; private set; } = [];
    public List<int> warMakeAdvancedAwards { get; private set; } = [];

    public Hashtable? WarMakeData(bool canNull = false) => Fetched(_warMakeHas, canNull, "未获取");

    public Hashtable? KingOrderData(bool canNull = false) => Fetched(kingOrderData, canNull, "未获取");

    public QelRequest FlushWarMakeData(Action? callback = null) => Load("GetWarMakeData", data => SetWarMakeData(Record(data)), callback);

    public QelRequest FlushWarMakesStatus(Action? callback = null, bool mask = true) =>
        Load("GetWarMakeAwardsStatus", data => _SetWarMakeAwardsStatus(Record(data)), callback, mask);

    public void SetWarMakeData(Hashtable data)
    {
        _warMakeHas = data;
        warMakeLevel = data.GetVal("lv", 0);
        warMakeProgress = data.GetVal("progress", 0);
        warMakeType = data.GetVal("wartype", FreePass);
        warMakeServerMaxLv = data.GetVal("max_level", 0);
        warMakeCoinAward = data.GetVal("add_coin_score", 0);
        if (kingOrderData is not null) CheckDot(战令红点);
        MainWidget.instance?.kingOrder?.Launch();
    }

    public void _SetWarMakeAwardsStatus(Hashtable data)
    {
        var (free, advanced) = (Ints(data, "prize1", '|'), Ints(data, "prize2", '|'));
        warMakeFreeAwards = free;
        warMakeAdvancedAwards = advanced;
        kingOrderData = data;
        CheckDot(战令红点);
    }

    /// <summary>Returns 0 if the award isn't available, 1 if it can be claimed, 2 if it was claimed.</summary>
    /// <param name="type">1 for the free award, anything else for the advanced one.</param>
    public int GetAwardMakeStatus(int level, int type)
    {
        if (level > warMakeLevel || (type != FreePass && warMakeType == FreePass)) return UnderWay;
        return (type == FreePass ? warMakeFreeAwards : warMakeAdvancedAwards).Contains(level) ? Taken : Claimable;
    }

    public bool GetNewTip() => JRedPointTools.GetRedPointModuleSpecial(战令红点) || _GetIsCanMissionReward();

    public bool _GetIsCanMissionReward() => warMakeLevel > 0 && HasAwardLeft(Math.Min(GamePara.GetWarAwardMaxLevelBySeason(ThisSeason), warMakeLevel));

    /// <summary>Whether this player can still claim an award in the season, now or later.</summary>
    public bool JudgeMissionHaveCanGetAward(int season)
    {
        var top = GamePara.GetWarAwardMaxLevelBySeason(season);
        return HasAwardLeft(warMakeType == AdvancedPass ? top : Math.Min(top, warMakeServerMaxLv));
    }

    /// <summary>The level to which the screen scrolls: the highest one up to <paramref name="level"/> with an unclaimed box, or else the next level.</summary>
    public int GetTargetLevelCanGetLastAwardIndex(int level, int season)
    {
        var top = GamePara.GetWarAwardMaxLevelBySeason(season);
        for (var at = Math.Min(top, level); at >= 1; at--)
        {
            var row = GamePara.GetWarAwardConfig(at, ThisSeason);
            if ((FreeAwardLeft(at) && IsBox(row, "prizeup")) || (AdvancedAwardLeft(at) && IsBox(row, "prizedown"))) return at;
        }
        return Math.Min(level + 1, top);

        static bool IsBox(Hashtable? row, string column) => GamePara.GetAwardList(row.GetVal<string>(column)) is [{ type: PrizeType.box }, ..];
    }

    bool FreeAwardLeft(int level) => !warMakeFreeAwards.Contains(level);

    bool AdvancedAwardLeft(int level) => warMakeType == AdvancedPass && !warMakeAdvancedAwards.Contains(level);

    bool HasAwardLeft(int upToLevel) => Enumerable.Range(1, Math.Max(0, upToLevel)).Any(level => FreeAwardLeft(level) || AdvancedAwardLeft(level));
}
