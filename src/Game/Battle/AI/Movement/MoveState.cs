namespace Keepfall.Game;

public enum MoveState
{
    Can,

    /// <summary>A dodge is on, or a move that must not be disturbed.</summary>
    Ban,
}
