using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// The levels of the main building and of the four others, whose levels it caps. The stars of another building are the levels that it has
/// gained since the main building's last level.
/// </summary>
public static partial class GamePara
{
    static readonly (MainSystemType System, string Column)[] caps =
    [
        (MainSystemType.Skill, "skill_lv"), (MainSystemType.Coin, "coin_lv"), (MainSystemType.Parts, "parts_lv"), (MainSystemType.Role, "role_lv"),
    ];

    public static Hashtable? GetMainSystem_HtData(MainSystemType mainSystemType, int level) => (mainSystemType switch
    {
        MainSystemType.Main => main_systemHts,
        MainSystemType.Skill => main_skillHts,
        MainSystemType.Coin => main_coinHts,
        MainSystemType.Parts => main_partsHts,
        MainSystemType.Role => main_roleHts,
        _ => null,
    })?.GetValueOrDefault(level);

    /// <summary>The cap at a level of the main building, or at the nearest level that exists.</summary>
    public static int GetMainSystem_TargetMainLevelChilcLevel(MainSystemType mainSystemType, int mainLevel) =>
        Cap(mainSystemType, main_systemHts.GetValueOrDefault(mainLevel) ?? (mainLevel < 1 ? main_systemHts.Values.First() : main_systemHts.Values.Last()));

    public static int GetMainSystem_MaxChildLevel(MainSystemType mainSystemType, int mainLevel) =>
        mainSystemType == MainSystemType.Main ? mainLevel : GetMainSystem_TargetMainLevelChilcLevel(mainSystemType, mainLevel);

    public static int GetMainSystem_MinChildLevel(MainSystemType mainSystemType, int mainLevel) =>
        mainSystemType == MainSystemType.Main ? mainLevel : mainLevel == 1 ? 0 : GetMainSystem_TargetMainLevelChilcLevel(mainSystemType, mainLevel - 1);

    public static int GetMainSystem_ChildStar(MainSystemType mainSystemType, int mainLevel, int targetLevel) =>
        targetLevel - (mainLevel > 1 ? GetMainSystem_MaxChildLevel(mainSystemType, mainLevel - 1) : 0);

    public static int GetMainSystem_ChildMaxStar(MainSystemType mainSystemType, int mainLevel) =>
        GetMainSystem_ChildStar(mainSystemType, mainLevel, GetMainSystem_MaxChildLevel(mainSystemType, mainLevel));

    /// <summary>How many of the other buildings have reached their cap.</summary>
    public static int GetMainSystem_MainStar(int mainLevel, Dictionary<MainSystemType, int> childLevels) =>
        main_systemHts.TryGetValue(mainLevel, out var row) ? childLevels.Count(child => Cap(child.Key, row) is not 0 and var cap && child.Value >= cap) : 0;

    public static int GetMainSystem_MainMaxStar(int mainLevel) => caps.Count(cap => main_systemHts.GetValueOrDefault(mainLevel).GetVal(cap.Column, 0) > 0);

    /// <summary>Whether a building can be used at that level of the main one.</summary>
    public static bool GetMainSystem_UnlockChild(MainSystemType mainSystemType, int mainLevel) =>
        mainSystemType == MainSystemType.Main || Cap(mainSystemType, main_systemHts.GetValueOrDefault(mainLevel)) != 0;

    /// <summary>The text of the next special level within the cap; for the main building that of the level itself.</summary>
    public static string? GetMainSystem_NearSpecial(MainSystemType mainSystemType, int thisLevel, int mainLevel)
    {
        if (mainSystemType == MainSystemType.Main) return Special(thisLevel);
        var cap = Cap(mainSystemType, main_systemHts[mainLevel]);
        for (var level = thisLevel + 1; level <= cap; level++)
            if (Special(level) is { Length: > 0 } special) return special;
        return null;

        string? Special(int level) => GetMainSystem_HtData(mainSystemType, level).GetVal<string>("special");
    }

    static int Cap(MainSystemType system, Hashtable? mainRow) =>
        Array.Find(caps, cap => cap.System == system).Column is { } column ? mainRow.GetVal(column, 0) : 0;
}
