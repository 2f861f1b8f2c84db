/*
 * Sides of a fight: Left advances toward +X, Right toward -X.
 */
namespace Keepfall.Game;

public enum TeamType
{
    Left,
    Right,
    Middle,
}
