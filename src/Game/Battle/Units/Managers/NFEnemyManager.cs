using System.Collections;

namespace Keepfall.Game;

/// <summary>Keeps the monsters. Their rows are among those of the servants.</summary>
public sealed class NFEnemyManager : NFUnitManager<NFEnemy, NFEnemyManager>
{
    public override string showName => "正在逗弄路边怪物";

    protected override bool Keeps(Hashtable row) => row.GetVal("asrole", 0) == 1;
}
