namespace Keepfall.Game;

/// <summary>A tree of a unit has ended.</summary>
public sealed record NFTreeEndEvent(NFUnitInfo? from, NFActionTree tree)
{
    public static NFTreeEndEvent Create(NFUnit unit, NFActionTree tree) => new(unit.GetInfo(), tree);
}
