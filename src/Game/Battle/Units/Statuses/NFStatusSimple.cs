namespace Keepfall.Game;

/// <summary>One thing that changes a status of a unit, and who put it there.</summary>
public abstract class NFStatusSimple(NFUnit unit, NFStatusAddType addType, NFStatusType statusType)
{
    public readonly NFUnit unit = unit;
    public readonly NFStatusType statusType = statusType;
    public readonly NFStatusAddType addType = addType;
}

/// <inheritdoc/>
public sealed class NFStatusSimple<T>(NFUnit unit, T val, NFStatusAddType addType, NFStatusType statusType) : NFStatusSimple(unit, addType, statusType)
{
    public readonly T val = val;
}
