namespace Keepfall.Game;

/// <summary>A tree of a unit has come to its exit.</summary>
public sealed record NFTreeTurnEndEvent(NFUnitInfo? from, NFActionTree tree)
{
    public static NFTreeTurnEndEvent Create(NFUnit unit, NFActionTree tree) => new(unit.GetInfo(), tree);
}
