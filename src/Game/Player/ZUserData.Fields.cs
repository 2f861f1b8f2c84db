using static Keepfall.Game.UserDataFieldType;

namespace Keepfall.Game;

/// <summary>Reads and changes the player's counters locally, finds their items, and opens dialogs when the player doesn't have enough.</summary>
public sealed partial class ZUserData
{
    /// <param name="Write">Null if only the server changes the counter.</param>
    /// <param name="Item">The item that shows the counter, or 0.</param>
    sealed record Counter(Func<ZUserData, int> Read, Action<ZUserData, int>? Write = null, int Item = 0);

    static readonly Dictionary<UserDataFieldType, Counter> counters = new()
    {
        [钻石] = InRecord("gem", ItemId.Gem),
        [点券] = InRecord("rmb_ticket", ItemId.Coupon),
        [金币] = InRecord("coin", ItemId.Coin),
        [最大威望] = InRecord("maxweiwang") with { Write = null },
        [当前威望] = InRecord("weiwang") with { Write = null },
        [英雄碎片] = InRecord("role_fragments", ItemId.HeroFragment),
        [特殊英雄碎片] = InRecord("role_special_fragments", ItemId.SiegeToken),
        [皮肤碎片] = InRecord("role_skin_fragments", ItemId.SkinFragment),
        [英雄经验] = InRecord("exp_goods", ItemId.HeroExperience),
        [标准出战英雄] = InRecord("nowformation") with { Write = static (player, hero) => player.GetUser()["nowformation"] = player.CurrentFormationId = hero },
        [锦标赛出战英雄] = InRecord("job_formation"),
        [头像] = InRecord("head"),
        [合成宝箱累计进度] = InRecord("hecheng_box_num") with
        {
            Write = static (player, count) => player.GetUser()["hecheng_box_num"] = Math.Clamp(count, 0, GamePara.synthesisBoxMaxAccumulate),
        },
        [战令等级] = new(static player => player.warMakeLevel, static (player, level) => player.warMakeLevel = level),
        [总战令奖章] = new(
            static player => player.warMakeProgress + player.warMakeLevel * GamePara.missionWarMedalMax + player.warMakeCoinAward,
            static (player, total) => (player.warMakeLevel, player.warMakeProgress, player.warMakeCoinAward) = SplitWarMedals(total)),
        [储存战令奖章] = new(static player => player.warMakeCoinAward, static (player, count) => player.warMakeCoinAward = count),
        [战令奖章] = new(static player => player.warMakeProgress, static (player, count) => player.warMakeProgress = count, ItemId.WarMedal),
        [大地图体力] = new(static player => player.exploreTiLi.GetVal("tili", 0), Item: ItemId.Stamina),
        [金币技能寻宝券] = Tickets(pool: 3),
        [钻石技能寻宝券] = Tickets(pool: 4),
        [金币组件寻宝券] = Tickets(pool: 1),
        [钻石组件寻宝券] = Tickets(pool: 2),
        [当前段位] = new(static player => GamePara.GetDuanWeitbConfig(player.GetUserField(当前威望)).GetVal("id", 0)),
        [日常任务活跃度] = new(static player => player.dailyActivation, static (player, points) =>
        {
            player.dailyActivation = points;
            player._FlushActivationReward();
        }),
        [最大胜场] = InRecord("win") with { Write = null },
    };

    public int GetUserField(UserDataFieldType field) => counters.GetValueOrDefault(field)?.Read(this) ?? 0;

    /// <summary>Only changes the cache. The next load replaces it by the server's value.</summary>
    public void SetUserField(UserDataFieldType field, int value) => counters.GetValueOrDefault(field)?.Write?.Invoke(this, value);

    /// <summary>Changes a counter, but not below 0. Also updates the currencies on the screen and the red dots.</summary>
    public void AddUserField(UserDataFieldType field, int count)
    {
        SetUserField(field, Math.Max(0, GetUserField(field) + count));
        ZUITool.FlushAnyoneCoinAndGem();
        if (check) _CheckUserDateRedPoint();
    }

    public void SubUserField(UserDataFieldType field, int count) => AddUserField(field, -count);

    public bool UserFieldEnough(UserDataFieldType field, int count) => GetUserField(field) >= count;

    /// <summary>The number that is missing, or 0 or less if the player has enough.</summary>
    public int UserFieldDiff(UserDataFieldType field, int count) => count - GetUserField(field);

    public int GetMaxWeiWang() => Math.Max(GetUserField(最大威望), GetUserField(当前威望));

    /// <summary>The item that shows a counter, or 0.</summary>
    public static int GetUserFieldToolId(UserDataFieldType field) => counters.GetValueOrDefault(field)?.Item ?? 0;

    /// <summary>Only for the three currencies.</summary>
    public static UserDataFieldType GetToolIdToUserField(int toolId)
    {
        foreach (var field in (ReadOnlySpan<UserDataFieldType>)[点券, 金币, 钻石])
            if (GetUserFieldToolId(field) == toolId) return field;
        Log.Error("未添加物品Id：{0}装换".QelFormat(toolId));
        return 空;
    }

    /// <param name="currencyType">The "currency_type" of a shop row.</param>
    public static UserDataFieldType CurrencyTypeToFieldType(int currencyType) => currencyType switch
    {
        1 => 钻石,
        3 => 点券,
        _ => 金币,
    };

    public static int CurrencyTypeToToolId(int currencyType) => GetUserFieldToolId(CurrencyTypeToFieldType(currencyType));

    /// <summary>Opens a dialog with ways to get more.</summary>
    /// <param name="needCount">The number that is missing.</param>
    public static void OpenUserFieldNeedDialog(UserDataFieldType field, int needCount)
    {
        if (field == 大地图体力) ZUITool.instance?.SkipWidget(SystemType.体力购买);
        else ZUITool.instance?.OpenNeedItemDialog(GetUserFieldToolId(field), needCount);
    }

    public void OpenUserFieldNeedDialogDiff(UserDataFieldType field, int count) => OpenUserFieldNeedDialog(field, UserFieldDiff(field, count));

    /// <summary>Checks a price, and opens a dialog with ways to get more if the player can't pay it.</summary>
    public bool UserFieldEnoughAndNeedDialog(UserDataFieldType field, int count)
    {
        if (UserFieldEnough(field, count)) return true;
        ZUITool.instance?.OpenNeedItemDialog(GetUserFieldToolId(field), UserFieldDiff(field, count));
        return false;
    }

    public bool UserFieldEnoughAndNeedDialog(int currencyType, int count) => UserFieldEnoughAndNeedDialog(CurrencyTypeToFieldType(currencyType), count);

    static Counter InRecord(string key, int item = 0) => new(player => player.GetUser().GetVal(key, 0), (player, value) => player.GetUser()[key] = value, item);

    static Counter Tickets(int pool) => new(
        player => player._collectData?.GetValueOrDefault(pool).GetVal("cards_num", 0) ?? 0,
        (player, count) => player._collectData?.GetValueOrDefault(pool)?["cards_num"] = count,
        ItemId.DrawTicket + pool);

    /// <summary>Splits all medals of a season into the level, those toward the next one, and those beyond the last.</summary>
    public static (int Level, int Medals, int Stored) SplitWarMedals(int total)
    {
        var (level, medals) = GamePara.missionWarMedalMax > 0 ? Math.DivRem(total, GamePara.missionWarMedalMax) : (0, total);
        level = Math.Clamp(level, 0, GamePara.missionWarMedalMaxLevel);
        if (GamePara.missionWarMedalMax > 0 && level == GamePara.missionWarMedalMaxLevel) medals = 0;
        return (level, medals, Math.Clamp(total - GamePara.missionWarMedalMaxCount, 0, GamePara.missionFullGradeWarMedalMax));
    }
}
