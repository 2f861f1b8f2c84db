namespace Keepfall.Game;

/// <summary>A unit has made another.</summary>
public sealed class NFCreateUnitEvent : INFSerializable
{
    /// <summary>The creators up to the one who is told.</summary>
    public List<NFUnitInfo> baseUnits = [];

    public NFUnitInfo? from;
    public NFActionTree? nfActionTree;
    public NFUnitInfo? createUnit;

    /// <summary>Tells the creator and those above it.</summary>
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
