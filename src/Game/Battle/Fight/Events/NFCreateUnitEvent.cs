namespace Keepfall.Game;

/// <summary>A unit has created another.</summary>
public sealed class NFCreateUnitEvent : INFSerializable
{
    /// <summary>The creator chain, from the direct creator up to the unit on which the event is raised.</summary>
    public List<NFUnitInfo> baseUnits = [];

    public NFUnitInfo? from;
    public NFActionTree? nfActionTree;
    public NFUnitInfo? createUnit;

    /// <summary>Raises the creation events on the creator and up its creator chain.</summary>
    public static void Create(NFUnit? from, NFActionTree? nFActionTree, NFUnit? createUnit)
    {
        if (from.IsLive()) Create2(from.GetInfo(), nFActionTree, createUnit);
    }

    /// <inheritdoc cref="Create"/>
    public static void Create2(NFUnitInfo? fromInfo, NFActionTree? nFActionTree, NFUnit? createUnit)
    {
        if (fromInfo is null || createUnit.Live()?.GetInfo() is not { } made) return;
        var told = new NFCreateUnitEvent { from = fromInfo, nfActionTree = nFActionTree, createUnit = made };
        fromInfo.CreateUnit(told);
        fromInfo.BaseCreateUnit(told);
    }

    public NFCreateUnitEvent Clone() => new() { baseUnits = [.. baseUnits], from = from, nfActionTree = nfActionTree, createUnit = createUnit };
}
