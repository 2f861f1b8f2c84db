/*
 * Keeps the home screen's entries together, has each one refresh its own status, and finds one by
 * its system.
 */
namespace Keepfall.Game;

/// <summary>The home screen's table of lockable entries.</summary>
public sealed class MWUnlockController : Component
{
    public List<UnlockData> unlockDatas = [];

    public void Init()
    {
        foreach (var entry in unlockDatas) entry.SetStatus();
    }

    public UnlockData? GetUnlockData(SystemType systemType) => unlockDatas.Find(entry => entry.systemType == systemType);
}
