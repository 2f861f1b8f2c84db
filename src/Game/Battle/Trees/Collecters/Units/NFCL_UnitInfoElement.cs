namespace Keepfall.Game;

/// <summary>A number that the unit has under another name.</summary>
public sealed class NFCL_UnitInfoElement : NFCollecterRead<float>
{
    [NFReads<float>(Needed = true)] public string elementName = "";

    public override float GetVal() => owner.GetP<float>(elementName);
}
