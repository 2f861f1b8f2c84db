namespace Keepfall.Game;

/// <summary>A unit is on a side, or a value is that side.</summary>
public sealed class NFCD_UnitTeam : NFCondition
{
    [NFReads<object>(Needed = true)] public string fromData = "";
    [NFParam] public TeamType teamType;

    public override bool GetResult()
    {
        // Avoids boxing the value.
        if (nfActionTree.GetCollecter(fromData) is NFCollecter<TeamType> side) return side.GetVal() == teamType;
        return nfActionTree.GetObjP(fromData) switch
        {
            TeamType value => value == teamType,
            NFUnitInfo info => info.teamType == teamType,
            _ => false,
        };
    }
}
