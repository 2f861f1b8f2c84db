using System.Numerics;

namespace Keepfall.Game;

/// <summary>A hero's player has clicked in the fight.</summary>
public sealed class NFClickScreenEvent : INFSerializable
{
    public NFUnit? unit;
    public byte clientID;
    public Vector2 worldPos;

    /// <summary>The hero's automatic attack did it, not the player.</summary>
    public bool selfClick;

    public static NFClickScreenEvent Create(NFUnit unit, Vector2 worldPos, bool selfClick) =>
        new() { unit = unit, clientID = unit.clientId, worldPos = worldPos, selfClick = selfClick };
}
