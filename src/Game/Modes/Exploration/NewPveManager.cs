using System.Collections;

namespace Keepfall.Game;

/// <summary>The fights of the exploration.</summary>
[Placeholder("exploration")]
public static class NewPveManager
{
    /// <summary>The world of the exploration fight that is on.</summary>
    public static TSWorld? pveWorld;

    /// <summary>The level being fought.</summary>
    public static NewPveData? currentData;

    /// <summary>The level hides its crossbow or has no castle: projectiles pass its pedestal.</summary>
    public static bool isCross;

    static Dictionary<int, Hashtable> levels = [];
    static Dictionary<int, Hashtable> castles = [];
    static Dictionary<int, Hashtable> heroes = [];

    /// <summary>Takes the tables of levels, of enemy castles and of enemy heroes.</summary>
    public static void SetPveDicData(Dictionary<int, Hashtable> levels, Dictionary<int, Hashtable> castles, Dictionary<int, Hashtable> heroes) =>
        (NewPveManager.levels, NewPveManager.castles, NewPveManager.heroes) = (levels, castles, heroes);

    // PENDING(exploration): start and stop the level's world.
    public static void StartWorld() { }

    public static void StopFight() { }

    // PENDING(exploration): open the developers' panel that jumps to a level.
    public static void OpenTestDialog() => ZUITool.instance?.ShowMessage("暂未开放");
}
