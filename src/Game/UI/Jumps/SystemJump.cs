/*
 * Maps each system to the screen or dialog that shows it and to what must happen before it opens.
 * ZUITool finds the entry through To and works through it in Go: Closed may refuse the jump,
 * Instead may swap the target, and Needs names the data to wait for. On arrival it shows home if
 * OverHome is set, runs Before, opens the target and clears the Seen dot. Several systems can
 * share one entry, so an entry keeps nothing about a single jump. The delegates run anew at each
 * jump, so their answers follow the hour and the player's state.
 */
namespace Keepfall.Game;

/// <summary>How a jump opens a system of the game. The opened screen or dialog reads the jump's parameters itself, see <see cref="IJumpTarget"/>.</summary>
/// <param name="Target">The name of the screen or dialog.</param>
sealed record SystemJump(string Target)
{
    /// <summary>
    /// A reason for Closed to return. Any text other than null refuses the jump, and IsClosed shows
    /// it to the player.
    /// </summary>
    const string NotOpenNow = "活动暂未开放";

    /// <summary>
    /// One entry for eight systems. Only the system number passed to IJumpTarget.Arrive tells the
    /// screen which of them was meant. It opens once all five getters return data; without a
    /// ZUserData instance, Go skips the wait.
    /// </summary>
    static readonly SystemJump shop = new("ShopWidget")
    {
        Needs = static player =>
            [player.GetRightsAndInterestsData, player.GetShopAllFormations, player.GetDiscountGiftBag, player.GetShopLeiChong, player.GetShopFund],
    };
    static readonly SystemJump hunt = new("CollectWidget") { Needs = static player => [player.GetCollectData], Seen = RedPointModuleType.寻宝红点 };
    /// <summary>
    /// Without OverHome this dialog opens over the current screen and leaves screenSystem as it
    /// was, so SystemInFront falls back to that screen's system once the dialog closes.
    /// </summary>
    static readonly SystemJump activities = new("AllActivityDialog") { IsDialog = true };

    /// <summary>
    /// Static fields are initialized from top to bottom, so the shared entries must stay above this
    /// table; below it, they would be stored here as null. For a system that has no entry, TrySkip
    /// opens nothing but still returns true, so the caller's callback runs.
    /// </summary>
    static readonly Dictionary<SystemType, SystemJump> all = new()
    {
        [SystemType.主界面] = new("MainWidget"),
        [SystemType.寻宝] = hunt,
        [SystemType.寻宝组件] = hunt,
        [SystemType.对战] = new("NewRankWidget") { Seen = RedPointModuleType.对战界面红点 },
        [SystemType.匹配] = new("MatchWidget"),
        [SystemType.战斗] = new("GameWidget"),
        [SystemType.玩法] = new("PlayModeWidget"),
        [SystemType.训练场] = new("PlayModeWidget"),
        [SystemType.战令] = new("MissionWidget")
        {
            Needs = static player => [player.GetMissionDailyTaskDatas, player.GetMissionWeeklyTaskDatas], Seen = RedPointModuleType.战令红点,
        },

        [SystemType.英雄] = new("HeroWidget")
        {
            Needs = static player => [player.GetAllRoles, player.GetSkinsData, player.GetFormations, player.GetPurposeCardInfo],
        },
        [SystemType.技能] = new("SkillWidget") { Needs = static player => [player.GetFormations, player.GetPurposeCardInfo] },
        [SystemType.组件] = new("PartWidget")
        {
            Needs = static player => [player.GetCastComInfo, player.GetPedestalSkins, player.GetCastleItemSkins, player.GetPurposeCardInfo],
        },
        [SystemType.战塔] = new("CastleWidget")
        {
            Needs = static player => [player.GetCastComInfo, player.GetPedestalSkins, player.GetCastleItemSkins, player.GetCastleMaterial],
        },
        [SystemType.战塔推荐] = new("RecommendCastleWidght") { Before = NoteCastleInEditor },
        [SystemType.合成] = new("SynthesisSkillAndPartDialog") { IsDialog = true, Needs = static player => [player.GetCastComInfo] },
        [SystemType.万能卡] = new("PurposeCarDialog") { IsDialog = true, Seen = RedPointModuleType.万能卡红点 },

        [SystemType.锦标赛] = new("JBSWidget")
        {
            Closed = ChampionshipClosed,
            Needs = static player => [player.GetAllRoles, player.GetFormations, player.GetNormalCastleData],
            Seen = RedPointModuleType.锦标赛红点,
        },
        [SystemType.巅峰对决] = new("ArenaMatchWidget") { Closed = static () => GamePara.JudgeDuelTime() ? null : NotOpenNow, Seen = RedPointModuleType.巅峰对决红点 },
        [SystemType.世界Boss] = new("DBWidget")
        {
            Needs = static player =>
            {
                // Others wear the beast down all the time.
                player.FlushDoubleBossData(static () => DBWidget.instance?.NeedFlushData());
                // The refresh above has been requested before WaitTask asks this getter. If older
                // data is already there, the screen opens without waiting, and the callback
                // reaches it only if it exists by then.
                return [player.GetDoubleBossData];
            },
        },
        [SystemType.英雄挑战] = new("ChallengeWidget") { Needs = static player => [player.GetChallengesData] },
        [SystemType.战塔大作战] = new("CastleChallageSelectLevelWidget") { Needs = static player => [player.GetCastleChallageData] },
        [SystemType.金币挑战] = new("CoinChallengeWidget")
        {
            Closed = static () => GamePara.JudgeCoinChallengeTime() ? null : NotOpenNow,
            Needs = static player => [player.GetCoinChallengeData],
            Seen = RedPointModuleType.金币挑战红点,
        },
        [SystemType.关卡] = new("NewPveWidget"),
        [SystemType.远征] = new("BigMapWidget"),
        [SystemType.体力购买] = new("NewPveDialogTiLi") { IsDialog = true },

        [SystemType.公国] = new("NewUnionWidget")
        {
            Instead = static () => ZUserData.instance?.GetIsJoinUnion() == true ? null : "NotHaveUnionWidget",
            Needs = static player => [player.GetUnionFormation, player.GetUnionAchievementData],
        },
        [SystemType.好友] = new("FriendDialog") { IsDialog = true, OverHome = true },
        [SystemType.聊天] = new("WorldChatPanel") { IsDialog = true, OverHome = true },
        [SystemType.排行榜] = new("RankDialog") { IsDialog = true, Needs = static player => [player.GetHallOfFameData], Seen = RedPointModuleType.排行榜红点 },
        [SystemType.日常任务] = new("TaskDialog")
        {
            IsDialog = true, OverHome = true, Needs = static player => [player.GetDailyTaskData, player.GetAchievementDatas],
        },

        [SystemType.首充] = new("MWFirstPanel") { IsDialog = true, Seen = RedPointModuleType.首充红点 },
        [SystemType.商城] = shop,
        [SystemType.每日特惠] = shop,
        [SystemType.优惠礼包] = shop,
        [SystemType.成长基金] = shop,
        [SystemType.累充礼包] = shop,
        [SystemType.尊享权益] = shop,
        [SystemType.购买资源] = shop,
        [SystemType.道具宝箱] = shop,

        [SystemType.活动] = activities,
        [SystemType.七日签到活动] = activities,
        [SystemType.冲分活动] = activities,
        [SystemType.体力好礼活动] = activities,
        [SystemType.聚宝盆] = activities,
        [SystemType.七日任务] = activities,
    };

    /// <summary>
    /// Decides whether Go looks for the target among dialogs or screens and how it opens it.
    /// BackOldSkipWidget also reads it, to restore the screen underneath before reopening a dialog.
    /// </summary>
    public bool IsDialog { get; init; }

    /// <summary>Opens the home screen behind it first, if needed.</summary>
    public bool OverHome { get; init; }

    /// <summary>Home is open afterwards, from which nothing leads back.</summary>
    public bool LeadsHome => OverHome || Target == nameof(MainWidget);

    /// <summary>Returns the name of another target to open, or null.</summary>
    public Func<string?>? Instead { get; init; }

    /// <summary>Returns the message to show if the system is closed now, or null.</summary>
    public Func<string?>? Closed { get; init; }

    /// <summary>Getters of the player data that must be loaded first.</summary>
    public Func<ZUserData, Func<bool, object?>[]>? Needs { get; init; }

    /// <summary>
    /// Runs once the data is there, just before the target opens. It is skipped when the jump is
    /// refused or loading fails.
    /// </summary>
    public Action? Before { get; init; }

    /// <summary>The red dot to clear on arrival.</summary>
    public RedPointModuleType? Seen { get; init; }

    /// <summary>Null for a system without a screen or dialog.</summary>
    public static SystemJump? To(SystemType system) => all.GetValueOrDefault(system);

    /// <summary>
    /// Null means open. An inactive championship is ruled out first, so the texts about days and
    /// hours appear only while it is active.
    /// </summary>
    static string? ChampionshipClosed()
    {
        // Keys into Language.Texts. The first text is formatted with the start time.
        const int Hours = 607, NotOnSundays = 608;
        if (!GamePara.CheckJbsActiveOpen()) return NotOpenNow;
        if (GamePara.IsJbsStartTime()) return null;
        // Language.Get gives an empty string, not null, for a missing text, so a Sunday still
        // counts as closed.
        return GamePara.TodayIsWeekDay(DayOfWeek.Sunday) ? Language.Get(NotOnSundays) : Language.Get(Hours).QelFormat(GamePara.GetJbsStartTime());
    }

    /// <summary>Remembers the current castle slot for the recommendations screen.</summary>
    static void NoteCastleInEditor()
    {
        JRedPointTools.SetBool("OpenRCWidget", true);
        JRedPointTools.SetBool("CloseRCWidget", false);
        // The part screen's index wins over the stored castle data. Only null falls through, so an
        // index of 0 is kept.
        var slot = PartWidget.instance?.index ?? ZUserData.instance?.GetCastleData(GamePara.widgetEntranceType).GetVal("is_castle", 0);
        JRedPointTools.SetInt("NCWidgetIndex", slot ?? 0);
        Settings.Save();
    }
}
