namespace Keepfall.Game;

/// <summary>Reserves ids for units that later nodes create.</summary>
public sealed class NFA_GetUnitId : NFListDecisionAction<int>
{
    [NFFormula(Needed = true)] public string? uintIdCount;

    protected override List<int> Decide()
    {
        List<int> ids = [];
        for (var left = (int)Evaluate(uintIdCount); left > 0; left--) ids.Add(NFUnit.GetID());
        return ids;
    }
}
