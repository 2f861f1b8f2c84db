namespace Keepfall.Game;

/// <summary>Keeps the areas.</summary>
public sealed class NFRangeItemManager : NFUnitManager<NFRangeItem, NFRangeItemManager>
{
    public override string showName => "偷偷铺设陷阱";
}
