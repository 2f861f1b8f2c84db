using System.Collections;

namespace Keepfall.Game;

/// <summary>Keeps the monsters. Their rows are among those of the servants.</summary>
public sealed class NFEnemyManager : NFUnitManager<NFEnemy, NFEnemyManager>
{
    public override string showName => "正在逗弄路边怪物";

    /// <summary>The training levels preload no monsters.</summary>
    protected override bool Keeps(Hashtable row) => row.GetVal("asrole", 0) == 1 && ZUserData.instance?.matchType != GamePara.FIGHT_TYPE_TUTORIAL;
}
