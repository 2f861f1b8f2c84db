namespace Keepfall.Game;

/// <summary>The id of the unit's owning client. The other client gets it by sync.</summary>
public sealed class NFCL_GetClientID : NFCollecterSetable<byte>
{
    byte clientID;

    public override byte GetVal() => owner.GetUnit() is var unit && unit.IsMyClient() ? unit.clientId : clientID;

    public override void SetVal(byte value)
    {
        if (!owner.GetUnit().IsMyClient()) clientID = value;
    }

    protected override void Reset() => clientID = 0;
}
