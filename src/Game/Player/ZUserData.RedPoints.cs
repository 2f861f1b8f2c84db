/*
 * Maps red dot modules to the tests that decide them, and re-checks groups of dots when data
 * changes. The tests get the player as an argument, so the static table isn't tied to an instance.
 * SetUser calls _CheckUserDateRedPoint at its end, when the new record is stored and UserChanged
 * has run, but only if check is true. Checks go by module through CheckDot to JRedPointTools, and
 * Recheck wraps the same check as a callback.
 */
using static Keepfall.Game.RedPointModuleType;

namespace Keepfall.Game;

/// <summary>The conditions of the red dots.</summary>
public sealed partial class ZUserData
{
    /// <summary>By module, whether its red dot shows. The functions must also work before the data of their feature is loaded.</summary>
    public static readonly Dictionary<RedPointModuleType, Func<ZUserData, bool>> redPointTests = new()
    {
        [个人详情头像框红点] = static _ => GetFrameRedPoint(),
        [个人详情称号红点] = static _ => GetTitleRedPoint(),
        [未加入公国红点] = static player => player.GetJoinUnionRedPoint(),
        [公国成员加入红点] = static player => player.GetUnionApplyRedPoint(),
        [公国战红点] = static player => player.GetUnoinWarRedPoint(),
        [公国成就红点] = static player => player.GetUnionAchievementRedPoint(),
        [成就红点] = static player => player.GetAchievementRedPoint(),
        [日常任务活跃奖励] = static player => player.GetDailyActiveRedPoint(),
        [日常任务任务奖励] = static player => player.GetDailyTaskRedPoint(),
        [战令红点] = static player => player.GetNewTip(),
        [排行榜红点] = static player => player.GetRankRedPoint(),
        [首充红点] = static player => player.GetFirstTopUpRedPoint(),
        [战塔界面红点] = static player => player.CastleMaterialCanUpGrade(),
        [组件界面红点] = static player => player.PartHaveCanUnlock(),
        [英雄界面红点] = static player => player.HeroCanUpGrade(),
        [技能界面可升级红点] = static player => player.GetHaveUpGradeSkillRedPoint(),
        [技能界面可装配红点] = static player => player.GetInstallSkillRedPoint(),
        [战令每日任务红点] = static player => player.MissionDailyTaskIsGet(),
        [战令每周任务红点] = static player => player.MissionWeelyTaskIsGet(),
        [英雄挑战红点] = static player => player.GetHeroChallengeRed(),
        [对战界面红点] = static player => player.GetFightRedPoint(),
        [段位每日奖励红点] = static player => player.GetDliayFightAwardRedPoint(),
        [七日签到红点] = static player => player.GetSevenDayRedPoint(),
        [活跃活动红点] = static player => player.GetActiveActivityRedPoint(),
        [好礼放送红点] = static player => player.GetFreeGiftRedPoint(),
        [冲分活动红点] = static player => player.GetLevelUpCupRedPoint(),
        [一元活动红点] = static player => player.GetOneYuanTopUpRedPoint(),
        [抽奖活动任务红点] = static player => player.GetLotteryTaskRedPoint(),
        [抽奖活动进度奖励红点] = static player => player.GetLotteryProgressRedPoint(),
        [体力好礼红点] = static player => player.CanEveryDayStamina(),
        [七日任务红点] = static player => player.GetSevenDayTaskRedPoint(),
        [优惠礼包商城红点] = static player => player.GetDiscountsGiftBagRedPoint(),
        [每日特惠商城红点] = static player => player.GetShopDaliyDiscountsRedPoint(),
        [尊享权益商城红点] = static player => player.GetRightsAndInterestsRedPoint(),
        [成长基金商城红点] = static player => player.GetFundRedPoint(),
        [累充礼包商城红点] = static player => player.GetAccumulatedTopupRedPoint(),
        [聚宝盆] = static player => player.GetCornucoRedPoint(),
    };

    /// <summary>Re-checks the dots that depend on the user record.</summary>
    public static void _CheckUserDateRedPoint()
    {
        // The cast is needed because a bare collection expression has no type that foreach could
        // loop over. A new dot that depends on userInfo belongs in this list, or SetUser won't
        // re-check it through this method.
        foreach (var module in (ReadOnlySpan<RedPointModuleType>)[首充红点, 英雄界面红点, 组件界面红点, 冲分活动红点, 对战界面红点, 一元活动红点]) CheckDot(module);
        _CheckSkillRedPoint();
    }

    /// <summary>
    /// Can be called on its own, so that a change to the skills without a new user record re-checks
    /// just these two dots.
    /// </summary>
    public static void _CheckSkillRedPoint()
    {
        CheckDot(技能界面可升级红点);
        CheckDot(技能界面可装配红点);
    }

    static void CheckDot(RedPointModuleType module) => JRedPointTools.CheckModuleRedPoint(module);

    /// <summary>
    /// Gives a callback instead of checking at once. As the "then" of Load it runs only for code 0
    /// and after "keep" has stored the answer, so the check comes when the new data is in place.
    /// </summary>
    static Action Recheck(RedPointModuleType module) => () => CheckDot(module);
}
