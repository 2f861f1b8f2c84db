namespace Keepfall.Game;

/// <summary>The listened unit dodges a hit. It does so by this.</summary>
public sealed class NFT_OnDodge : HarmTrigger
{
    [NFWrites<NFUnitInfo>] public string? getFromUnit;

    /// <summary>The chance to dodge, up to 1, as it is when the tree comes here.</summary>
    [NFFormula(Needed = true)] public string dodgeRate = "";

    float _dodgeRate;

    protected override NFHarmableUnit? FindSource()
    {
        _dodgeRate = tree.GetExpressionVal(dodgeRate);
        return base.FindSource() ?? Source ?? unit as NFHarmableUnit;
    }

    protected override bool Concerns(NFHarmEvent hit) => !hit.isDodge && _dodgeRate >= NFFight.Chance;

    protected override void Write(NFHarmEvent hit)
    {
        SetData(getFromUnit, hit.from);
        hit.isDodge = true;
    }
}
