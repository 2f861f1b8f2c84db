/*
 * Tells whether a card's row is from "skilltemp" or "castle_parts".
 */
namespace Keepfall.LocalServer;

public enum CardKind
{
    Skill,
    Part,
}
