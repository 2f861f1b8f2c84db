namespace Keepfall.LocalServer;

/// <summary>Skins, heads, frames and titles are owned once.</summary>
sealed class CosmeticKind : ItemKind
{
    public override bool Covers(int item, PrizeType type) =>
        type is PrizeType.skin or PrizeType.part_skin or PrizeType.castle_skin or PrizeType.head or PrizeType.headbox or PrizeType.title;

    public override Prizes Give(Player player, int item, int count)
    {
        player.Inventory.Counters[item] = 1;
        return new(item, 1);
    }
}
