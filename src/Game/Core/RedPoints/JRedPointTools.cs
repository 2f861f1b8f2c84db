/*
 * Decides which red dots show and tells listeners when to refresh them. A query takes the module's
 * rule, checks that its system or activity is open, then a possible first-opening dot, and last
 * the flag stored on the device. CheckModuleRedPoint runs a module's test on the player's data and
 * passes the result to a setter, which stores the flag before it raises the change event. Flags
 * lie under the current player's id, so userIdStr must be set before they are read or written.
 */
namespace Keepfall.Game;

/// <summary>
/// The red dots that mark what is new or can be claimed. Each module has a stored flag; whether its dot shows also depends on its
/// system being unlocked or its activity being open.
/// </summary>
public static partial class JRedPointTools
{
    /// <summary>
    /// A module without an entry here has no lock and no first-opening dot: its stored flag alone
    /// decides, except for the tournament.
    /// </summary>
    static readonly Dictionary<RedPointModuleType, RedPointRule> Rules = new()
    {
        [RedPointModuleType.未加入公国红点] = new(SystemType.公国),
        [RedPointModuleType.公国成员加入红点] = new(SystemType.公国),
        [RedPointModuleType.公国战红点] = new(SystemType.公国),
        [RedPointModuleType.公国成就红点] = new(SystemType.公国),
        [RedPointModuleType.成就红点] = new(SystemType.日常任务),
        [RedPointModuleType.日常任务活跃奖励] = new(SystemType.日常任务),
        [RedPointModuleType.日常任务任务奖励] = new(SystemType.日常任务),
        [RedPointModuleType.战令红点] = new(SystemType.战令),
        [RedPointModuleType.战令每日任务红点] = new(SystemType.战令),
        [RedPointModuleType.战令每周任务红点] = new(SystemType.战令),
        [RedPointModuleType.排行榜红点] = new(SystemType.排行榜, UntilOpened: true),
        [RedPointModuleType.首充红点] = new(SystemType.首充, UntilOpened: true),
        [RedPointModuleType.对战界面红点] = new(SystemType.对战, UntilOpened: true),
        [RedPointModuleType.战塔界面红点] = new(SystemType.战塔),
        [RedPointModuleType.组件界面红点] = new(SystemType.组件),
        [RedPointModuleType.英雄界面红点] = new(SystemType.英雄),
        [RedPointModuleType.技能界面可升级红点] = new(SystemType.技能),
        [RedPointModuleType.技能界面可装配红点] = new(SystemType.技能),
        [RedPointModuleType.英雄挑战红点] = new(SystemType.英雄挑战),
        [RedPointModuleType.段位每日奖励红点] = new(SystemType.段位每日奖励),
        [RedPointModuleType.优惠礼包商城红点] = new(SystemType.优惠礼包),
        [RedPointModuleType.每日特惠商城红点] = new(SystemType.每日特惠),
        [RedPointModuleType.尊享权益商城红点] = new(SystemType.尊享权益),
        [RedPointModuleType.成长基金商城红点] = new(SystemType.成长基金),
        [RedPointModuleType.累充礼包商城红点] = new(SystemType.累充礼包),
        [RedPointModuleType.七日签到红点] = new(SystemType.七日签到活动, IsActivity: true),
        [RedPointModuleType.活跃活动红点] = new(SystemType.活跃活动, IsActivity: true, UntilOpened: true),
        [RedPointModuleType.好礼放送红点] = new(SystemType.好礼放送活动, IsActivity: true, UntilOpened: true),
        [RedPointModuleType.冲分活动红点] = new(SystemType.冲分活动, IsActivity: true, UntilOpened: true),
        [RedPointModuleType.一元活动红点] = new(SystemType.一元活动, IsActivity: true, UntilOpened: true),
        [RedPointModuleType.抽奖活动任务红点] = new(SystemType.抽奖活动, IsActivity: true, UntilOpened: true),
        [RedPointModuleType.抽奖活动进度奖励红点] = new(SystemType.抽奖活动, IsActivity: true, UntilOpened: true),
        [RedPointModuleType.体力好礼红点] = new(SystemType.体力好礼活动, IsActivity: true, UntilOpened: true),
        [RedPointModuleType.七日任务红点] = new(SystemType.七日任务, IsActivity: true, UntilOpened: true),
        [RedPointModuleType.聚宝盆] = new(SystemType.聚宝盆, IsActivity: true, UntilOpened: true),
    };

    /// <summary>Raised after every change, so that the views refresh their dots.</summary>
    static Action? RedPointChangeEvent;

    public static void AddListenter(Action action) => RedPointChangeEvent += action;

    /// <summary>
    /// Takes the same method on the same target as was added; a newly written lambda would not
    /// match, and the static event would keep the old listener alive.
    /// </summary>
    public static void RemoveListenter(Action action) => RedPointChangeEvent -= action;

    public static void FlushRedPoint() => RedPointChangeEvent?.Invoke();

    /// <summary>Whether the module's dot shows now.</summary>
    public static bool GetRedPointModule(RedPointModuleType module)
    {
        // The tournament dot is computed on each read, so a flag stored for it has no effect here.
        if (module == RedPointModuleType.锦标赛红点) return IsNewTournament;
        if (Rules.TryGetValue(module, out var rule))
        {
            // Comes before the other checks, so a closed system hides both the first-opening dot
            // and a stored true.
            if (!rule.IsOpen) return false;
            if (rule.UntilOpened && (rule.IsActivity ? _GetActivityIsFristOpen(rule.System) : GetRedPointModuleSpecial(module))) return true;
        }
        // The enum member's name is the key, so renaming a member loses the flags already stored
        // under it.
        return GetBool(module.ToString());
    }

    public static void SetRedPointModule(RedPointModuleType module, bool value)
    {
        // Compares with what shows, not with the stored flag. For a locked module, setting true
        // differs from the visible false, so it stores and raises the event; setting false only
        // stores.
        if (GetRedPointModule(module) != value) SetCountRedPointModule(module, value);
        // A lock or a first-opening dot may mask the flag for now, so store it anyway.
        else SetBool(module.ToString(), value);
    }

    /// <summary>Always raises the change event, for dots that show a count.</summary>
    public static void SetCountRedPointModule(RedPointModuleType module, bool value)
    {
        // Stored before the event, because listeners that query the dot must find the new value.
        SetBool(module.ToString(), value);
        FlushRedPoint();
    }

    /// <summary>Recomputes the module's dot from the player's data.</summary>
    public static void CheckModuleRedPoint(RedPointModuleType module)
    {
        // Without a player or a test for the module, the stored flag stays as it is.
        if (ZUserData.instance is not { } player || !ZUserData.redPointTests.TryGetValue(module, out var test)) return;
        // These four raise the event even if the result is the same as before.
        if (module is RedPointModuleType.成就红点 or RedPointModuleType.日常任务活跃奖励 or RedPointModuleType.日常任务任务奖励 or RedPointModuleType.七日任务红点)
            SetCountRedPointModule(module, test(player));
        else SetRedPointModule(module, test(player));
    }

    static bool IsNewTournament =>
        ZUserData.instance is { isFirstUnlockJbs: true, TrophyConfig: not null } && GamePara.CheckJbsActiveOpen() && GamePara.IsJbsStartTime();
}
