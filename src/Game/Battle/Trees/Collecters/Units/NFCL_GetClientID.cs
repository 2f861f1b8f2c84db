namespace Keepfall.Game;

/// <summary>The id of the unit's owning client. A value that the owner sent holds on the other client.</summary>
public sealed class NFCL_GetClientID : NFCollecterSetable<byte>
{
    byte? clientID;

    public override byte GetVal()
    {
        var unit = owner.GetUnit();
        return !unit.IsMyClient() && clientID is { } sent ? sent : unit.clientId;
    }

    public override void SetVal(byte value)
    {
        if (!owner.GetUnit().IsMyClient()) clientID = value;
    }

    protected override void Reset() => clientID = null;
}
