using System.Collections;

namespace Keepfall.Game;

/// <summary>Cards that can do nothing in some modes. Their column "idle_in" names these, separated by "|".</summary>
public static partial class GamePara
{
    /// <summary>The modes as `./play levels` calls them, with what a player knows them by. The coin challenge warns on its own screen.</summary>
    static readonly (string Mode, SystemType System, string Title)[] modesWithIdleCards =
    [
        ("wave", SystemType.关卡, "没有城墙的关卡"),
        ("raid", SystemType.世界Boss, "世界首领"),
    ];

    public static bool IsIdleIn(Hashtable? row, string mode) => row.GetVal("idle_in", "")!.Split('|').Contains(mode);

    /// <summary>For each mode that is open to the player, which of a hero's skills do nothing there; empty when all are of use.</summary>
    public static string IdleWarning(ZUserData player, int hero, IEnumerable<int> deck)
    {
        var cards = deck.ToList();
        return string.Join('；', ModesFor(player).Select(mode => IdleWarning(mode.Mode, mode.Title, hero, cards)).Where(static warning => warning.Length > 0));
    }

    /// <summary>Names the deck's skills, and the hero's finisher, that do nothing in a mode.</summary>
    public static string IdleWarning(string mode, string title, int hero, IEnumerable<int> deck)
    {
        var finisher = GetNFConfig(NFAssetType.Roles, $"{hero}").GetVal("bigskill", 0);
        var idle = deck.Append(finisher).Select(static skill => GetSkillConfig(skill, canNull: true)).Where(row => IsIdleIn(row, mode));
        var names = string.Join('、', idle.Select(static row => row.GetVal("name", "")));
        return names.Length > 0 ? $"{title}里用不上：{names}" : "";
    }

    /// <summary>The tournament has decks of its own, for the rules of the day.</summary>
    static IEnumerable<(string Mode, string Title)> ModesFor(ZUserData player)
    {
        if (widgetEntranceType == WidgetEntranceType.锦标赛) return player.TrophyConfig.GetVal("formatid", 0) == JBSWidget.BallGame ? [("ball", "爆炸球")] : [];
        return from mode in modesWithIdleCards where player.SystemIsUnlock(mode.System) select (mode.Mode, mode.Title);
    }
}
