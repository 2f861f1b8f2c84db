namespace Keepfall.Game;

/// <summary>The waves of a level, or what a monster calls.</summary>
public sealed class CreateMonsterComponent : TSComponent
{
    public Transform summonPoint = null!;
    public readonly List<CreateMonsterData> dataList = [];

    /// <summary>It is dead, and the monsters that its death brings haven't all come.</summary>
    public bool OwesDeathSummons => dataList.Exists(static data => data.OwesDeathSummons);

    public override void Load(TSEntity entity)
    {
        base.Load(entity);
        dataList.Clear();
        summonPoint = entity.GetTargetPosByType(PosType.Summon);
    }
}
