using System.Collections;

namespace Keepfall.Game;

/// <summary>What the red dots ask the player's data.</summary>
public sealed partial class ZUserData
{
    /// <summary>Tells for a module whether its dot should show. Each feature adds its own test together with its data.</summary>
    public readonly Dictionary<RedPointModuleType, Func<bool>> redPointTests;

    public ZUserData() => redPointTests = new()
    {
        [RedPointModuleType.个人详情头像框红点] = static () => JRedPointTools.GetList<int>(NewFrames).Count > 0,
        [RedPointModuleType.个人详情称号红点] = static () => JRedPointTools.GetList<int>(NewTitles).Count > 0,
        [RedPointModuleType.公国成员加入红点] = () => GetIsJoinUnion() && PositionOf(unionFormation) != Member && unionApplyData.Count > 0,
        [RedPointModuleType.公国成就红点] = () => GetIsJoinUnion() && AnyDone(unionAchievements.Values),
        [RedPointModuleType.成就红点] = () => AnyDone(achievementDatas.Values),
        [RedPointModuleType.日常任务任务奖励] = () => AnyDone(dailyTaskDatas.Values),
        [RedPointModuleType.累充礼包商城红点] = () => AnyDone(shopAccumulatedTopupDatas),
        [RedPointModuleType.战令每日任务红点] = () => AnyDone(missionDailyTaskData, "is_complete"),
        [RedPointModuleType.战令每周任务红点] = () => AnyDone(missionWeeklyTaskData, "is_complete"),
    };

    /// <summary>The unlock record of each system.</summary>
    public readonly Dictionary<SystemType, Hashtable> systemUnlockDatas = [];

    /// <summary>The tournament was unlocked and not looked at yet.</summary>
    public bool isFirstUnlockJbs;

    public bool SystemIsUnlock(SystemType system) => systemUnlockDatas.GetValueOrDefault(system).GetVal("isUnlock", false);

    /// <summary>Whether something is done and its prize not taken.</summary>
    static bool AnyDone(IEnumerable<Hashtable> tasks, string key = "status") => tasks.Any(task => task.GetVal(key, 0) == 1);
}
