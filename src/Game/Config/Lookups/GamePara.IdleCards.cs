using System.Collections;

namespace Keepfall.Game;

/// <summary>Cards that can do nothing in some modes. Their column "idle_in" names these, separated by "|".</summary>
public static partial class GamePara
{
    /// <summary>The modes as `./play levels` calls them, with what a player knows them by.</summary>
    static readonly (string Mode, SystemType System, string Title)[] modesWithIdleCards =
    [
        ("wave", SystemType.关卡, "没有城墙的关卡"),
        ("coin", SystemType.金币挑战, "金币挑战"),
        ("raid", SystemType.世界Boss, "世界首领"),
    ];

    public static bool IsIdleIn(Hashtable? row, string mode) => row.GetVal("idle_in", "")!.Split('|').Contains(mode);

    /// <summary>For each mode that is open to the player, what does nothing there; empty when all is of use.</summary>
    public static string IdleWarning(ZUserData player, IReadOnlyList<Hashtable> rows) => string.Join('；',
        from mode in ModesFor(player)
        let idle = rows.Where(row => IsIdleIn(row, mode.Mode)).Select(static row => row.GetVal("name", "")).ToList()
        where idle.Count > 0
        select $"{mode.Title}里用不上：{string.Join('、', idle)}");

    /// <summary>The tournament has decks of its own, for the rules of the day.</summary>
    static IEnumerable<(string Mode, string Title)> ModesFor(ZUserData player)
    {
        if (widgetEntranceType == WidgetEntranceType.锦标赛) return player.TrophyConfig.GetVal("formatid", 0) == JBSWidget.BallGame ? [("ball", "爆炸球")] : [];
        return from mode in modesWithIdleCards where player.SystemIsUnlock(mode.System) select (mode.Mode, mode.Title);
    }
}
