/*
 * Selects an expression node's arithmetic; None must stay zero, because number and name nodes
 * never set it.
 */
namespace Keepfall.Game;

public enum NFOperator
{
    None,
    Add,
    Diff,
    Multiply,
    Divide,
}
