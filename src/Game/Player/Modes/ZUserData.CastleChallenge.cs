using System.Collections;

namespace Keepfall.Game;

/// <summary>The castle challenge: stars, star boxes, energy, and the rankings of the endless levels.</summary>
public sealed partial class ZUserData
{
    public const int MostEnergy = 6;

    const int StarBoxes = 3, EndlessPlaces = 100;

    readonly Dictionary<int, Hashtable> CastleChallengeEndlessRankDatas = [];
    Hashtable? CastleChallageData;
    DateTime nextEnergy;

    public int CastleChallageEnegy { get; set; }

    /// <summary>Seconds until the next point of energy.</summary>
    public int CastleChallageEnegySeconds
    {
        get => GamePara.SecondsUntil(nextEnergy);
        set => nextEnergy = GamePara.GetServerTime().AddSeconds(value);
    }

    /// <summary>The present row of star boxes, and the stars collected for it.</summary>
    public int CastleChallengeAwardLevel { get; private set; } = -1;
    public int CastleChallengeAwardPorgress { get; private set; }

    /// <summary>The claimed boxes of that row, from 1 to 3.</summary>
    public List<int> CastleChallageBoxData { get; private set; } = [];

    /// <summary>By level, the stars and the best endless score.</summary>
    public Dictionary<int, int> CastleChallageLevelStarsNumber { get; private set; } = [];
    public Dictionary<int, int> CastleChallengeEndlessNumber { get; private set; } = [];

    /// <summary>The number of each special card.</summary>
    public Dictionary<int, int> CastleChallageSpecialCardDic { get; private set; } = [];

    public Hashtable? GetCastleChallageData(bool canNull = false) => CastleChallageData;

    public QelRequest GetCastleChallageNetData(Action? callback = null) => Load("GetUserCastlePveinfo", data => SetCastleChallageData(Record(data)), callback);

    public void SetCastleChallageData(Hashtable data)
    {
        var levels = ById(data["guanqia"], "guanqia_id");
        CastleChallageBoxData = Ints(data, "boxs", ',');
        CastleChallageData = data;
        CastleChallengeAwardLevel = data.GetVal("level", 0);
        CastleChallengeAwardPorgress = data.GetVal("progress", 0);
        CastleChallageLevelStarsNumber = Column(levels, "stars");
        CastleChallengeEndlessNumber = Column(levels, "user_score");
        SetCastleChallengeSpecialCard(data["skills"]);
        SetEnegyAndNextTime(data);
        GamePara.pveLevelInfos = null;
        ZLog.Common["pve_level"] = levels.Keys.Where(level => GetPVELevelStars(level) > 0).ToArray();
    }

    /// <param name="skills">Rows of "skill_id" and "skill_num".</param>
    public void SetCastleChallengeSpecialCard(object? skills) => CastleChallageSpecialCardDic = Column(ById(skills, "skill_id"), "skill_num");

    /// <summary>Counts it here too, because a level that is left brings no new numbers.</summary>
    public void SpendSpecialCard(int skill)
    {
        CastleChallageSpecialCardDic[skill] = Math.Max(0, CastleChallageSpecialCardDic.GetValueOrDefault(skill) - 1);
        ZServer.instance?.CallWithoutMask("CheckPveUseSkills", null, skill);
    }

    /// <summary>Lets the server update the energy, unless it is full.</summary>
    public QelRequest FlushEnegyTime(Action? callback = null)
    {
        if (CastleChallageData is null) return GetCastleChallageNetData(callback);
        if (CastleChallageEnegy < MostEnergy) return Load("CheckTiliBack", data => SetEnegyAndNextTime(Record(data)), callback);
        callback?.Invoke();
        return Completed(nameof(FlushEnegyTime));
    }

    /// <summary>Waits for the next point of energy, then lets the server update it. The callback doesn't run if the routine is stopped.</summary>
    public IEnumerator EnegyTimeTask(Action? callback)
    {
        while (CastleChallageEnegySeconds > 0) yield return new WaitSeconds(1);
        var request = FlushEnegyTime();
        yield return request;
        if (request.code == 0) callback?.Invoke();
    }

    public int GetPVELevelStars(int levelId) => CastleChallageLevelStarsNumber.GetValueOrDefault(levelId);

    public bool HaveCanGetCastleChallageBox() => CastleChallageData is not null && Enumerable.Range(1, StarBoxes).Except(CastleChallageBoxData)
        .Any(box => CastleChallengeAwardPorgress >= GamePara.GetCastleChallengePrize(CastleChallengeAwardLevel).GetVal("star" + box, 0));

    /// <summary>Rankings are cached for "pve_endless_rank_flush_time" seconds.</summary>
    public void GetCastleChallengeEndlessRankDataByLevelId(int levelId, Action<Hashtable>? callback)
    {
        if (CastleChallengeEndlessRankDatas.TryGetValue(levelId, out var held) && SecondsLeft(held) >= 1) callback?.Invoke(held);
        else Ask("GetCastlePveRank", [levelId, 1, EndlessPlaces], data => CastleChallengeEndlessRankDatas[levelId] = Record(data), callback, mask: false);

        static double SecondsLeft(Hashtable ranking) => GamePara.gameConfig.GetVal("pve_endless_rank_flush_time", 0)
            - (GamePara.GetServerTime() - GamePara.TimeStampToTime(ranking.GetVal("time", 0L))).TotalSeconds;
    }

    static Dictionary<int, int> Column(Dictionary<int, Hashtable> rows, string key) => rows.ToDictionary(row => row.Key, row => row.Value.GetVal(key, 0));

    void SetEnegyAndNextTime(Hashtable answer)
    {
        CastleChallageData!["tili"] = CastleChallageEnegy = answer.GetVal("tili", 0);
        CastleChallageData["next_time"] = CastleChallageEnegySeconds = answer.GetVal("next_time", 0);
    }
}
