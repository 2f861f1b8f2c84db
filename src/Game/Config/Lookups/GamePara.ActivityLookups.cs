using System.Collections;

namespace Keepfall.Game;

/// <summary>Which activities are open for the player, and the rows of tasks and sign-in gifts.</summary>
public static partial class GamePara
{
    const int SevenDays = 7;

    /// <summary>When the player's account was created.</summary>
    public static DateTime AccountTime => ZUserData.instance?.userInfo.GetVal<DateTime>("createtime") ?? default;

    /// <summary>The first activity of that system, as it runs now or next; an empty record when there is none.</summary>
    public static ActivityData GetActivityDataBySystemType(SystemType systemType) =>
        activityDataDictionary.Values.FirstOrDefault(activity => activity.systemType == systemType).At(GetServerTime());

    /// <summary>Whether the activity is switched on, unlocked, meant for an account as new as the player's, and running now.</summary>
    public static bool JudgeActivityOpenByActivitySystemType(SystemType systemType)
    {
        if (ZUserData.instance is not { } player || player.ActivityIsOff(systemType)) return false;
        var activity = GetActivityDataBySystemType(systemType);
        return activity.isUseful && player.SystemIsUnlock(systemType) && AccountTime > activity.limitTime
            && CheckActivityTypeOpen(activity.activityType, activity);
    }

    public static bool CheckActivityTypeOpen(int activityType, ActivityData activityData)
    {
        var now = GetServerTime();
        return activityType switch
        {
            0 => activityData.showTime < now && now < activityData.endTime,
            1 => now < activityData.EndFor(AccountTime),
            2 => CheckActivityOpenSpecial(activityData.systemType, activityData),
            _ => false,
        };
    }

    public static bool CheckActivityOpenSpecial(SystemType systemType, ActivityData activityData) =>
        systemType == SystemType.七日任务 && CheckActivityTypeOpen(1, activityData) && ZUserData.instance?.currentUnlockSevenDayTaskDay <= SevenDays;

    public static bool IsExistSevenDayTaskRount(int rountId) => _sevenDayTaskRounts.Contains(rountId);

    public static Hashtable? GetSevenDayTaskConf(int taskid) =>
        _sevenDayTaskConf.GetValueOrDefault(taskid) ?? Missing($"检查配置表huodong_qitian_task没有 taskid是{taskid} 的任务");

    public static Hashtable? GetSignConfig(int index) => signConfigDic.GetValueOrDefault(index) ?? Missing($"当前轮询id:{index}  在login_gift中找不到");

    public static Hashtable? GetDailyData(int id) => dailyTaskConfig.GetValueOrDefault(id) ?? Missing("不存在的日常任务ID：" + id);

    public static Hashtable? GetMainData(int id) => mainTaskConfig.GetValueOrDefault(id) ?? Missing("不存在的主线任务ID：" + id);

    /// <summary>The prizes for points of activity, from the fewest up.</summary>
    public static List<Hashtable> GetActiveData(int type) => [.. activePrizeConfig.Values.With("type", type).OrderBy(prize => prize.GetVal("need_active", 0))];

    public static Hashtable GetAchievementSingleData(int id) => newachievement_conf[id];

    /// <summary>The first pack of a kind with at least that many items; the last one when none has.</summary>
    public static Hashtable? GetRecentlyShopData(int shoptype, int needcount)
    {
        var packs = shopconfig.Values.With("shoptype", shoptype).ToList();
        return packs.Find(pack => pack.GetVal("count", 0) >= needcount) ?? packs.LastOrDefault();
    }
}
