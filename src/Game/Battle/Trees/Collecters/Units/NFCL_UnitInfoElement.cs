namespace Keepfall.Game;

/// <summary>Alias for another number of the tree or unit.</summary>
public sealed class NFCL_UnitInfoElement : NFCollecterRead<float>
{
    [NFReads<float>(Needed = true)] public string elementName = "";

    public override float GetVal() => owner.GetP<float>(elementName);
}
