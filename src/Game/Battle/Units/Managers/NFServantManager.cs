/*
 * Pools servants through NFUnitManager; its preload skips rows whose asrole is 1.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Keeps the servants.</summary>
public sealed class NFServantManager : NFUnitManager<NFServant, NFServantManager>
{
    public override string showName => "正在喂养召唤物";

    protected override bool Keeps(Hashtable row) => row.GetVal("asrole", 0) != 1;
}
