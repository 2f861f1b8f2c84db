namespace Keepfall.Game;

/// <summary>What changes in an enemy when a step begins.</summary>
[Authored]
public sealed class PVEEnemyStepUpStruct
{
    /// <summary>The changes, and for each its parameter. Where one list is longer, the rest of it counts for nothing.</summary>
    public PVEEnemyStepUpType[] keys = [];
    public string[] values = [];

    public IEnumerable<(PVEEnemyStepUpType Change, string Parameter)> Changes => keys.Zip(values);
}
