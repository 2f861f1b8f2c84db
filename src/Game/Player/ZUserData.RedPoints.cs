using System.Collections;

namespace Keepfall.Game;

/// <summary>What the red dots ask the player's data.</summary>
public sealed partial class ZUserData
{
    /// <summary>Tells for a module whether its dot should show. Each feature adds its own test together with its data.</summary>
    public readonly Dictionary<RedPointModuleType, Func<bool>> redPointTests = [];

    /// <summary>The unlock record of each system.</summary>
    public readonly Dictionary<SystemType, Hashtable> systemUnlockDatas = [];

    /// <summary>The tournament was unlocked and not looked at yet.</summary>
    public bool isFirstUnlockJbs;

    public bool SystemIsUnlock(SystemType system) => systemUnlockDatas.GetValueOrDefault(system).GetVal("isUnlock", false);
}
