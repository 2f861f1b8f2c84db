namespace Keepfall.Game;

/// <summary>One modifier in an <see cref="NFStatus"/>, with the unit that applied it.</summary>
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
