using System.Collections;
using static Keepfall.Game.RedPointModuleType;

namespace Keepfall.Game;

/// <summary>The prizes for prestige: the boxes on the prestige road, the daily prize of a tier and the prize of a season.</summary>
public sealed partial class ZUserData
{
    /// <summary>The "level" of each claimed box.</summary>
    HashSet<int>? hasPeizes;

    /// <summary>2 after the prize of the season was claimed.</summary>
    public int seasonPrizeStatus { get; set; }

    /// <summary>0 until today's prize is claimed.</summary>
    public int isDayPrize { get; set; }

    public HashSet<int>? GetAwardStatus(bool canNull = false) => Fetched(hasPeizes, canNull, "未获取");

    public QelRequest FlushAwardStatus(Action? callback = null) => Load("GetDuanweiBoxPrizeInfo", data => SetAwardStatus(Record(data)), callback);

    public void SetAwardStatus(Hashtable reply)
    {
        hasPeizes = [.. Ints(reply, "duanweiprized", '|')];
        seasonPrizeStatus = reply.GetVal("season_prize_status", 0);
        isDayPrize = reply.GetVal("is_day_prize", 0);
        CheckDot(对战界面红点);
        CheckDot(段位每日奖励红点);
    }

    /// <param name="callback">Gets the prize table and must show it.</param>
    public QelRequest GetSeasonAward(Action<Hashtable?>? callback) => Masked(Ask("GetSeasonDuanweiPrize", [], RecordOrNone, callback, mask: false));

    public bool GetFightRedPoint()
    {
        if (hasPeizes is null || userInfo is null) return false;
        var wonEnough = userInfo.GetVal("season_prize_winnum", 0) >= GamePara.GetCurrentSeason().GetVal("lowest_win", 0);
        return (seasonPrizeStatus != Taken && wonEnough) || ZUITool.GetCanGetRAItemCount() > 0;
    }

    public bool GetDliayFightAwardRedPoint() => hasPeizes is not null && isDayPrize == 0;
}
