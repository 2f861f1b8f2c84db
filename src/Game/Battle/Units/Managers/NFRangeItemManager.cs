/*
 * Pools range items with NFUnitManager's defaults, under its own loading text.
 */
namespace Keepfall.Game;

public sealed class NFRangeItemManager : NFUnitManager<NFRangeItem, NFRangeItemManager>
{
    public override string showName => "偷偷铺设陷阱";
}
