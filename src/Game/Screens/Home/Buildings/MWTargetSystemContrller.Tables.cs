using System.Collections;

namespace Keepfall.Game;

/// <summary>What the tables and the player's records say about the buildings.</summary>
public sealed partial class MWTargetSystemContrller
{
    /// <summary>The rank points that unlock each building, in ascending order.</summary>
    public static Dictionary<MainSystemType, int> TARGET_SYSTEM_UNLOCK_NEED_RANKNUMBER = [];

    /// <summary>Buildings that the server has unlocked, but whose unlock animation hasn't run yet. They still look locked.</summary>
    [OfPlayer] public static readonly List<MainSystemType> STATUS_CHANGE_TYPE = [];

    /// <summary>Adds the buildings that aren't known yet.</summary>
    public static void AddUnlockRanks(Dictionary<int, int> ranks)
    {
        foreach (var (system, rank) in ranks) TARGET_SYSTEM_UNLOCK_NEED_RANKNUMBER.TryAdd((MainSystemType)system, rank);
        TARGET_SYSTEM_UNLOCK_NEED_RANKNUMBER = TARGET_SYSTEM_UNLOCK_NEED_RANKNUMBER.OrderBy(rank => rank.Value).ToDictionary();
    }

    public static int LevelOf(MainSystemType type) => (ZUserData.instance?.GetTargetSystemDataByType(type)).GetVal("level", 0);

    public static Hashtable? GetBuildInfoByLevel(int level, MainSystemType type) =>
        type < MainSystemType.Door ? GamePara.GetMainSystem_HtData(type, level) : null;

    /// <summary>Whether a building looks unlocked.</summary>
    public static bool BuildUnlockStatus(MainSystemType type) => type == MainSystemType.Door
        ? BuildUnlockStatus(MainSystemType.Parts) && BuildUnlockStatus(MainSystemType.Role)
        : LevelOf(type) > 0 && !STATUS_CHANGE_TYPE.Contains(type);

    public static int GetUnlockWeiWang(MainSystemType type) => TARGET_SYSTEM_UNLOCK_NEED_RANKNUMBER.GetValueOrDefault(type);

    public static string GetUnlockBuildTitle(MainSystemType type) => "{0}杯解锁".QelFormat(GetUnlockWeiWang(type));

    /// <summary>Whether a building offers its unlock: only when the one that needs the next fewer points is unlocked.</summary>
    public static bool CanShowUnlock(int unlockWeiWang) =>
        BuildUnlockStatus(TARGET_SYSTEM_UNLOCK_NEED_RANKNUMBER.Where(need => need.Value < unlockWeiWang)
            .Select(need => need.Key).LastOrDefault(MainSystemType.Main));

    /// <summary>The building that the others wait for.</summary>
    public static MainSystemType NextToUnlock => TARGET_SYSTEM_UNLOCK_NEED_RANKNUMBER.Keys.FirstOrDefault(static type => !BuildUnlockStatus(type));

    /// <summary>The picture index of a building at the player's level. The door's is the lower of what the parts and the hero building give it.</summary>
    public static int GetBuildSpriteStringName(MainSystemType type)
    {
        return type == MainSystemType.Door ? Math.Min(Index(MainSystemType.Parts, 1), Index(MainSystemType.Role, 1)) : Index(type, 0);

        static int Index(MainSystemType type, int place) =>
            Math.Max(1, ZMethodTool.Split(GetBuildInfoByLevel(LevelOf(type), type).GetVal<string>("mpicture"), '|', 0).ElementAtOrDefault(place));
    }

    /// <summary>Makes the view of a building at a picture index, from a template such as coinM2.</summary>
    public static MWTSSkeletonController CreateView(MainSystemType type, int index, SceneObject parent) =>
        Assets.Load<Template>("ui", "buildings", $"{type.ToString().ToLowerInvariant()}M{index}").Create(parent).Get<MWTSSkeletonController>()!;

    /// <summary>Whether the main building has to rise before this one can reach its next level.</summary>
    public static bool NeedsMainBuilding(MainSystemType type, int level) =>
        type != MainSystemType.Main && level + 1 > GamePara.GetMainSystem_MaxChildLevel(type, LevelOf(MainSystemType.Main));

    /// <summary>The rank points that the level after this row's needs, and the material that it costs. The first level is free.</summary>
    public static (int Points, int Material) NextLevelCost(MainSystemType type, Hashtable? row) => row.GetVal("level", 0) == 0
        ? (GetUnlockWeiWang(type), 0)
        : (row.GetVal("duanweiunlock", 0), row.GetVal("material", 0));

    /// <summary>What a building produces in one period at the level of this row, and the period in minutes.</summary>
    public static (int Count, int Minutes) Production(Hashtable? row) =>
        ZMethodTool.Split(row.GetVal<string>("hold_on_prize"), ',', 0) is [var count, > 0 and var minutes, ..] ? (count, minutes) : (0, 1);

    public static int HourlyOutput(Hashtable? row) => Production(row) is var (count, minutes) ? 60 * count / minutes : 0;
}
