namespace Keepfall.Game;

/// <summary>Dots that show until a screen is opened: once ever, once a day or once per activity round.</summary>
public static partial class JRedPointTools
{
    const string FirstLoginKey = "isOnceJRedPoint";
    const string DayKey = "LastOnceLoginTime";
    const string RankTipsKey = "UpDanTodayShow";

    /// <summary>Dots that a new player sees at the first login.</summary>
    static readonly RedPointModuleType[] NewPlayerDots =
    [
        RedPointModuleType.万能卡红点, RedPointModuleType.锦标赛技能红点, RedPointModuleType.锦标赛英雄红点,
        RedPointModuleType.锦标赛战塔红点, RedPointModuleType.个人详情改名红点,
    ];

    /// <summary>As <see cref="NewPlayerDots"/>, for those with a special flag.</summary>
    static readonly RedPointModuleType[] NewPlayerSpecialDots =
    [
        RedPointModuleType.寻宝红点, RedPointModuleType.对战界面红点, RedPointModuleType.首充红点,
        RedPointModuleType.排行榜红点, RedPointModuleType.战令红点, RedPointModuleType.战令购买经验红点,
    ];

    static readonly Dictionary<RedPointModuleType, string> SpecialKeys = new()
    {
        [RedPointModuleType.公国战红点] = "登录必须查看公国战的红点",
        [RedPointModuleType.战令红点] = "首次打开战令红点",
        [RedPointModuleType.战令购买经验红点] = "战令购买经验红点",
        [RedPointModuleType.排行榜红点] = "首次打开排行榜红点",
        [RedPointModuleType.首充红点] = "首次打开首充红点",
        [RedPointModuleType.寻宝红点] = "寻宝首次红点",
        [RedPointModuleType.巅峰对决红点] = "巅峰对决每日红点",
        [RedPointModuleType.锦标赛红点] = "锦标赛每日红点",
        [RedPointModuleType.金币挑战红点] = "金币挑战每日红点",
        [RedPointModuleType.对战界面红点] = "对战首次红点",
        [RedPointModuleType.关卡新章节解锁红点] = "关卡新章节解锁红点",
        [RedPointModuleType.关卡神秘事件红点] = "关卡神秘事件红点",
        [RedPointModuleType.关卡神秘商人红点] = "关卡神秘商人红点",
        [RedPointModuleType.关卡神秘宝藏红点] = "关卡神秘宝藏红点",
    };

    /// <summary>True once the dots are initialised for the current login.</summary>
    [OfPlayer] public static bool isInitRedPoint;

    /// <summary>Sets the module's special flag without raising the change event.</summary>
    public static void SetRedPointModuleSpecial(RedPointModuleType module, bool value)
    {
        if (SpecialKeys.TryGetValue(module, out var key)) SetBool(key, value);
    }

    public static bool GetRedPointModuleSpecial(RedPointModuleType module) => module switch
    {
        RedPointModuleType.锦标赛红点 => IsNewTournament,
        RedPointModuleType.寻宝红点 when !IsUnlocked(SystemType.寻宝) => false,
        RedPointModuleType.巅峰对决红点 when !IsUnlocked(SystemType.巅峰对决) || !GamePara.JudgeDuelTime() => false,
        RedPointModuleType.金币挑战红点 when !IsUnlocked(SystemType.金币挑战) || !GamePara.JudgeCoinChallengeTime() => false,
        _ => SpecialKeys.TryGetValue(module, out var key) && GetBool(key),
    };

    public static void SetRedPointModuleSpecialAndUpdateEvent(RedPointModuleType module, bool value)
    {
        if (GetRedPointModuleSpecial(module) == value) return;
        SetRedPointModuleSpecial(module, value);
        FlushRedPoint();
    }

    /// <summary>Whether the player hasn't opened this round of the activity yet.</summary>
    public static bool _GetActivityIsFristOpen(SystemType system) => GetString(RoundKey(system)) != Round(system);

    /// <summary>Records that the player has opened the activity's current round.</summary>
    public static void SetActivityIsFristOpen(SystemType system)
    {
        SetString(RoundKey(system), Round(system));
        FlushRedPoint();
    }

    /// <summary>Initialises the dots after login, once the player's data is loaded.</summary>
    public static void InitJRedPointTools()
    {
        if (isInitRedPoint || ZUserData.instance is not { } player) return;
        userIdStr = player.userId.ToString();
        if (GetBool(FirstLoginKey, true))
        {
            foreach (var module in NewPlayerDots) SetRedPointModule(module, true);
            foreach (var module in NewPlayerSpecialDots) SetRedPointModuleSpecial(module, true);
            SetBool(FirstLoginKey, false);
        }
        UpDateEveryDayRedPoint();
        SetRedPointModuleSpecial(RedPointModuleType.公国战红点, true);
        isInitRedPoint = true;
    }

    /// <summary>Resets the daily dots when the server's date has changed.</summary>
    public static void UpDateEveryDayRedPoint()
    {
        var (last, today) = (GetString(DayKey), Stamp(GamePara.GetServerTime().Date));
        if (last == today) return;
        SetString(DayKey, today);
        // Nothing to reset on the first day.
        if (last == "") return;
        foreach (var module in (ReadOnlySpan<RedPointModuleType>)[RedPointModuleType.巅峰对决红点, RedPointModuleType.锦标赛红点, RedPointModuleType.金币挑战红点])
            SetRedPointModuleSpecial(module, true);
        ClearList(RankTipsKey);
    }

    static bool IsUnlocked(SystemType system) => ZUserData.instance?.SystemIsUnlock(system) == true;

    static string RoundKey(SystemType system) => "StartTime" + system;

    static string Round(SystemType system) => Stamp(GamePara.GetActivityDataBySystemType(system).showTime);
}
