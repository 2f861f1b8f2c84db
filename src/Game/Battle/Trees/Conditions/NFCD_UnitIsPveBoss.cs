namespace Keepfall.Game;

/// <summary>A unit is a boss among the monsters.</summary>
public sealed class NFCD_UnitIsPveBoss : NFCondition
{
    [NFReads<NFUnitInfo>(Needed = true)] public string? opUnit;

    public override bool GetResult() => UnitOf(opUnit) is NFEnemy { isBoss: true };
}
