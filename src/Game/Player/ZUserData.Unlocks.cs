using System.Collections;

namespace Keepfall.Game;

/// <summary>Which systems of the game the player has reached, and which of them he hasn't been shown yet.</summary>
public sealed partial class ZUserData
{
    const string ToCelebrate = "isPlayUnlockAnimation";

    public Hashtable? GetSystemUnlockInfo(SystemType system) => systemUnlockDatas.GetValueOrDefault(system);

    /// <summary>Those that wait to be shown, in the order of their table.</summary>
    public List<SystemType> GetUnlock() => [.. from record in systemUnlockDatas where record.Value.GetVal(ToCelebrate, false) orderby record.Key select record.Key];

    public void SetSystemUnlockAnimaPlayStatus(SystemType system, bool due) => GetSystemUnlockInfo(system)?[ToCelebrate] = due;
}
