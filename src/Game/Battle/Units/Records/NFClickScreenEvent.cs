using System.Numerics;

namespace Keepfall.Game;

/// <summary>The player has clicked a point in the fight.</summary>
public sealed class NFClickScreenEvent : INFSerializable
{
    public NFUnit? unit;
    public byte clientID;
    public Vector2 worldPos;

    /// <summary>Raised by the hero's automatic attack, not by a click.</summary>
    public bool selfClick;

    public static NFClickScreenEvent Create(NFUnit unit, Vector2 worldPos, bool selfClick) =>
        new() { unit = unit, clientID = unit.clientId, worldPos = worldPos, selfClick = selfClick };
}
