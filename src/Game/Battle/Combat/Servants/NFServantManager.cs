using System.Collections;

namespace Keepfall.Game;

/// <summary>Pools the servants. Their table also holds the monsters.</summary>
public sealed class NFServantManager : NFUnitManager<NFServant, NFServantManager>
{
    public override string showName => "正在喂养召唤物";

    protected override bool Keeps(Hashtable row) => row.GetVal("asrole", 0) != 1;

    protected override string LoadMessage(int done, int total) => $"{showName}{done}/{total}";
}
