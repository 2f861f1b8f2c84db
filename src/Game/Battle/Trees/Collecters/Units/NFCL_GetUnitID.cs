namespace Keepfall.Game;

/// <summary>The number for a new unit. Each read takes the next one.</summary>
public sealed class NFCL_GetUnitID : NFCollecterRead<int>
{
    public override int GetVal() => NFUnit.GetID();
}
