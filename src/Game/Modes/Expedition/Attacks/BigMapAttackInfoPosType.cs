namespace Keepfall.Game;

/// <summary>The sides of a <see cref="BigMapAttackPanel"/>: the player's is left.</summary>
public enum BigMapAttackInfoPosType
{
    Left,
    Right,
}
