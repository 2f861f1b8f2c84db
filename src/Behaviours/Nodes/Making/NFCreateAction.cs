namespace Keepfall.Game;

/// <summary>Base of the synchronised nodes that create a unit. Its id and client come from keys that an earlier node has filled.</summary>
public abstract class NFCreateAction : NFInstantSyncAction
{
    /// <summary>The side of the new unit; <c>Self</c> is its creator's.</summary>
    public enum UnitTeam { Self, Left, Right, Middle }

    [NFParam] public NFUnitType unitType;

    /// <summary>The id of its row, or the name of a collecter with it.</summary>
    [NFParam(NFIDType.Unit, Needed = true)] public string unitTemplateID = "";

    [NFReads<int>(Needed = true)] public string unitID = "";
    [NFReads<byte>(Needed = true)] public string clientID = "";
    [NFWrites<NFUnitInfo>] public string? createUnit;

    protected override void DeclareKeys()
    {
        SetBBKeys<int>(unitID);
        SetBBKeys<byte>(clientID);
        // Each client may have drawn another template while the other was silent.
        if (NamesCollecter(unitTemplateID) && tree.CanSet(unitTemplateID)) SetBBKeys<string>(unitTemplateID);
    }

    protected sealed override void Run()
    {
        if (UnitMaker.Made(Read<byte>(clientID), Read<int>(unitID)) is { } made) Write(createUnit, made);
        else Make();
    }

    protected abstract void Make();

    protected NFTeam? TeamOf(UnitTeam side) =>
        side is UnitTeam.Left or UnitTeam.Right or UnitTeam.Middle ? NFFight.current?.GetTeam((TeamType)(side - UnitTeam.Left)) : unit.team;
}
