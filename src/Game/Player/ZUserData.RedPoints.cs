using System.Collections;
using static Keepfall.Game.RedPointModuleType;

namespace Keepfall.Game;

/// <summary>What the red dots ask the player's data.</summary>
public sealed partial class ZUserData
{
    /// <summary>Whether a module's dot should show. A test may run before its feature is loaded, and says no then.</summary>
    public static readonly Dictionary<RedPointModuleType, Func<ZUserData, bool>> redPointTests = new()
    {
        [个人详情头像框红点] = static _ => JRedPointTools.GetList<int>(NewFrames).Count > 0,
        [个人详情称号红点] = static _ => JRedPointTools.GetList<int>(NewTitles).Count > 0,
        [公国成员加入红点] = static player => player.GetIsJoinUnion() && PositionOf(player.unionFormation) != Member && player.unionApplyData.Count > 0,
        [公国成就红点] = static player => player.GetIsJoinUnion() && AnyDone(player.unionAchievements.Values),
        [成就红点] = static player => AnyDone(player.achievementDatas.Values),
        [日常任务任务奖励] = static player => AnyDone(player.dailyTaskDatas.Values),
        [战塔界面红点] = static player => player.CastleMaterialCanUpGrade(),
        [组件界面红点] = static player => player.PartHaveCanUnlock(),
        [英雄界面红点] = static player => player.HeroCanUpGrade(),
        [技能界面可升级红点] = static player => player.GetHaveUpGradeSkillRedPoint(),
        [技能界面可装配红点] = static player => player.GetInstallSkillRedPoint(),
        [战令每日任务红点] = static player => AnyDone(player.missionDailyTaskData, "is_complete"),
        [战令每周任务红点] = static player => AnyDone(player.missionWeeklyTaskData, "is_complete"),
        [累充礼包商城红点] = static player => AnyDone(player.shopAccumulatedTopupDatas),
        [聚宝盆] = static player => player.GetCornucoRedPoint(),
    };

    /// <summary>Re-checks the dots that depend on the user record.</summary>
    public static void _CheckUserDateRedPoint()
    {
        foreach (var module in (ReadOnlySpan<RedPointModuleType>)[首充红点, 英雄界面红点, 组件界面红点, 冲分活动红点]) JRedPointTools.CheckModuleRedPoint(module);
        _CheckSkillRedPoint();
    }

    public static void _CheckSkillRedPoint()
    {
        JRedPointTools.CheckModuleRedPoint(技能界面可升级红点);
        JRedPointTools.CheckModuleRedPoint(技能界面可装配红点);
    }

    /// <summary>Whether a task is done and its prize not taken.</summary>
    static bool AnyDone(IEnumerable<Hashtable> tasks, string key = "status") => tasks.Any(task => task.GetVal(key, 0) == 1);
}
