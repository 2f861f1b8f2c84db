namespace Keepfall.Game;

/// <summary>Reads the width of a unit's body. For a unit that has none or is gone it writes nothing.</summary>
public sealed class NFA_GetUnitLength : NFInstantAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string? opUnit;
    [NFWrites<float>(Needed = true)] public string? length;

    protected override void Run(object? arg)
    {
        if (UnitAt(opUnit) is NFColliderUnit target) Write(length, target.nfCollider.Length);
    }
}
