namespace Keepfall.Game;

/// <summary>A unit is a boss monster.</summary>
public sealed class NFCD_UnitIsPveBoss : NFCondition
{
    [NFReads<NFUnitInfo>(Needed = true)] public string? opUnit;

    public override bool GetResult() => UnitOf(opUnit) is NFEnemy { isBoss: true };
}
