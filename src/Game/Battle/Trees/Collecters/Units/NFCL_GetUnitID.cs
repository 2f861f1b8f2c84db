namespace Keepfall.Game;

/// <summary>Allocates a new unit id on every read.</summary>
public sealed class NFCL_GetUnitID : NFCollecterRead<int>
{
    public override int GetVal() => NFUnit.GetID();
}
