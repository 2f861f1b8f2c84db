namespace Keepfall.Game;

/// <summary>The buildings of the main screen and their unlocking.</summary>
[Placeholder("home")]
public static class MWTargetSystemContrller
{
    /// <summary>The rank points that each building needs, the lowest first.</summary>
    public static Dictionary<MainSystemType, int> TARGET_SYSTEM_UNLOCK_NEED_RANKNUMBER = [];

    /// <summary>Adds the buildings that aren't known yet.</summary>
    public static void AddUnlockRanks(Dictionary<int, int> ranks)
    {
        foreach (var (system, rank) in ranks) TARGET_SYSTEM_UNLOCK_NEED_RANKNUMBER.TryAdd((MainSystemType)system, rank);
        TARGET_SYSTEM_UNLOCK_NEED_RANKNUMBER = TARGET_SYSTEM_UNLOCK_NEED_RANKNUMBER.OrderBy(rank => rank.Value).ToDictionary();
    }
}
