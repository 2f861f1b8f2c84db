namespace Keepfall.Game;

/// <summary>What stays known of a unit when it is gone.</summary>
public class NFUnitInfo
{
    public byte clientId;
    public int id;

    /// <summary>Null once the unit is gone.</summary>
    public NFUnit? unit;

    /// <summary>The other client has been told that the unit is destroyed.</summary>
    public bool sendDestroyed;

    /// <summary>Each client runs the unit by itself.</summary>
    public bool syncClose;

    public override string ToString() => $"{clientId}-{id}";
}
