/*
 * Names a movement direction; an unassigned field starts as None.
 */
namespace Keepfall.Game;

public enum MoveStateType
{
    None,
    Up,
    Down,
    Back,
    Forward,
}
