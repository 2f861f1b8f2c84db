/*
 * The values index the Presses array in PointerRouter, so both orders must match.
 */
namespace Keepfall.Engine;

public enum PointerButton
{
    Left,
    Right,
    Middle,
}
