namespace Keepfall.Game;

/// <summary>Rolls a dodge for each hit on the listened unit; on success it marks the hit as dodged and fires.</summary>
public sealed class NFT_OnDodge : HarmTrigger
{
    [NFWrites<NFUnitInfo>] public string? getFromUnit;

    /// <summary>Chance to dodge, 0 to 1, evaluated when the transition starts.</summary>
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
