namespace Keepfall.Game;

/// <summary>How a castle part takes one cell of its footprint: the third number of an entry in its "cells".</summary>
public enum CellKind
{
    /// <summary>Solid: carries what stands on it.</summary>
    Wall,
    /// <summary>Hangs on the wall in the same cell.</summary>
    Mounted,
    /// <summary>The foot of a part that stands on a wall and carries nothing.</summary>
    Top,
    /// <summary>Sticks out and carries nothing.</summary>
    Overhang,
    /// <summary>Solid, held by the wall in the next column.</summary>
    LeansRight,
    /// <summary>Solid, held by the wall in the previous column.</summary>
    LeansLeft,
    /// <summary>Takes no room.</summary>
    Free,
}
