using System.Collections;

namespace Keepfall.Game;

/// <summary>Which systems of the game the player has unlocked. On this device, an unlocked system stays unlocked.</summary>
public sealed partial class ZUserData
{
    const string IsUnlock = "isUnlock", ToCelebrate = "isPlayUnlockAnimation", FirstOpening = "isFristUnlock";

    /// <summary>The "count" of a system that stays locked, since nothing lies behind it.</summary>
    const string NotBuilt = "999999";

    /// <summary>The "unlock_type" of a system.</summary>
    enum UnlockRule { Exploration = 1, Prestige, Grade, SpecialChest, MainTask, Guide }

    /// <summary>A cache of copies of "system_unlock" rows, with "isUnlock", "lockStr" and "tipsStr".</summary>
    public readonly Dictionary<SystemType, Hashtable> systemUnlockDatas = [];

    /// <summary>False for a system that the configuration doesn't have.</summary>
    public bool SystemIsUnlock(SystemType system) => FindSystemUnlockInfo(system).GetVal(IsUnlock, false);

    /// <param name="system">The number of the system, as text.</param>
    public bool SystemIsUnlock(string? system) => SystemIsUnlock((SystemType)HashtableTool.ConvertT(system, 0));

    /// <summary>Whether players can open the system some day.</summary>
    public bool SystemIsBuilt(SystemType system) => FindSystemUnlockInfo(system).GetVal("count", NotBuilt) != NotBuilt;

    public Hashtable GetSystemUnlockInfo(SystemType system) => FindSystemUnlockInfo(system) ?? throw new KeyNotFoundException("不存在解锁方式 " + system);

    /// <summary>Null for a system that the configuration doesn't have, and before the login.</summary>
    public Hashtable? FindSystemUnlockInfo(SystemType system)
    {
        var wasKnown = systemUnlockDatas.TryGetValue(system, out var record);
        if (record is null)
        {
            if (userInfo is null || GamePara.funcUnlockConfig?.GetValueOrDefault((int)system) is not { } row) return null;
            var wasOpen = JRedPointTools.GetBool(UnlockKey(system));
            systemUnlockDatas[system] = record = new(row) { [IsUnlock] = wasOpen, [FirstOpening] = !wasOpen };
            _AddSystemUnlockHint(record);
        }
        if (record.GetVal(IsUnlock, false) || !_CheckSystemUnlock(record)) return record;

        record[IsUnlock] = true;
        JRedPointTools.SetBool(UnlockKey(system), true);
        // A system that is unlocked while the data is still loading was already unlocked before this login.
        record[ToCelebrate] = wasKnown && record.GetVal("animation", false) && loadDataTask is not { isDone: false };
        return record;
    }

    /// <summary>The systems whose unlock animation must still be played, in table order.</summary>
    public List<SystemType> GetUnlock() =>
        [.. GamePara.funcUnlockConfig.Keys.Select(static id => (SystemType)id).Where(system => FindSystemUnlockInfo(system).GetVal(ToCelebrate, false))];

    public void SetSystemUnlockAnimaPlayStatus(SystemType system, bool due) => systemUnlockDatas.GetValueOrDefault(system)?[ToCelebrate] = due;

    /// <summary>Runs the callback once, during the login in which the system was unlocked.</summary>
    public void CheckFirstUnlock(SystemType system, Action? callback)
    {
        if (!systemUnlockDatas.TryGetValue(system, out var record) || !SystemIsUnlock(system) || !record.GetVal(FirstOpening, true)) return;
        record[FirstOpening] = false;
        callback?.Invoke();
    }

    /// <summary>Whether the player meets the condition of a skill or castle part. Its fragments don't matter here.</summary>
    public bool CardIsOpen(Hashtable card) => card.GetVal("unlock_type", 0) switch
    {
        1 or 4 => heroGrade >= card.GetVal("value", 0),
        2 => exploreTiLi.GetVal("max_map_id", 0) >= MapNumber(card.GetVal("value", "")),
        3 => GetUserField(UserDataFieldType.最大威望) >= card.GetVal("value", 0),
        _ => true,
    };

    /// <summary>The text of the condition of a skill or castle part, or the text for "unlocked".</summary>
    /// <param name="isInfoDialog">Returns the long text.</param>
    public string GetCardUnlcokInfo(Hashtable card, bool isInfoDialog)
    {
        const int LongTexts = 909, Open = 914, ShortTexts = 914;
        if (CardIsOpen(card)) return Language.Get(Open);
        var (type, value) = (card.GetVal("unlock_type", 0), card.GetVal("value", ""));
        return Language.Get((isInfoDialog ? LongTexts : ShortTexts) + type, type == 2 ? MapName(value) : value);
    }

    public bool canShare() => isShare && SystemIsUnlock(SystemType.分享);

    static string UnlockKey(SystemType system) => "SystemUnlock_{0}".QelFormat(system);

    /// <param name="level">The map and its level, such as 3_1.</param>
    static int MapNumber(string level) => HashtableTool.ConvertT(level.Split('_')[0], 0);

    static string MapName(string level) => GamePara.pve_map_name.GetValueOrDefault(level).GetVal("name", "");

    static void _AddSystemUnlockHint(Hashtable record)
    {
        if (record.GetVal("count", "") == NotBuilt)
        {
            record["lockStr"] = "暂未开放";
            record["tipsStr"] = "该功能暂未开放";
            return;
        }
        var rule = (UnlockRule)record.GetVal("unlock_type", 0);
        var (lockText, tipText) = rule switch
        {
            UnlockRule.Exploration => (426, 425),
            UnlockRule.Prestige => (427, 422),
            UnlockRule.Grade => (424, 423),
            UnlockRule.SpecialChest => (428, 429),
            UnlockRule.MainTask => (431, 430),
            UnlockRule.Guide => (497, 496),
            _ => (0, 0),
        };
        if (lockText == 0) return;
        var count = record.GetVal("count", "");
        var goal = rule == UnlockRule.Exploration ? ExplorationGoal(count.Split(',')) : count;
        record["lockStr"] = Language.Get(lockText, goal);
        record["tipsStr"] = Language.Get(tipText, record.GetVal("name", ""), goal);
    }

    /// <param name="goal">A map level, and optionally the number of a waystone there.</param>
    static string ExplorationGoal(string[] goal) =>
        goal is [var level, var stone] ? $"点亮{GamePara.pve_stone_info.GetValueOrDefault($"{level}_{stone}").GetVal("name", "")}的石碑" : "到达" + MapName(goal[0]);

    bool _CheckSystemUnlock(Hashtable record) => (UnlockRule)record.GetVal("unlock_type", 0) switch
    {
        UnlockRule.Exploration => HasExplored(record.GetVal("count", "").Split(',')),
        UnlockRule.Prestige => GetUserField(UserDataFieldType.最大威望) >= record.GetVal("count", 0),
        UnlockRule.Grade => heroGrade >= record.GetVal("count", 0),
        UnlockRule.SpecialChest => exploreTiLi.GetVal("box_muji", 0) != 0,
        UnlockRule.MainTask => _mainTaskData.GetVal("id", 0) > record.GetVal("count", 0),
        UnlockRule.Guide => Novice.GetGuideIDList().Contains(record.GetVal("count", 0)),
        _ => false,
    };

    /// <param name="goal">A map level, and optionally the number of unlocked stages on that map.</param>
    bool HasExplored(string[] goal)
    {
        var reached = (exploreTiLi.GetVal("max_map_id", 0), exploreTiLi.GetVal("unlock_stone_num", 0));
        return reached.CompareTo((MapNumber(goal[0]), HashtableTool.ConvertT(goal.ElementAtOrDefault(1), 0))) >= 0;
    }
}
