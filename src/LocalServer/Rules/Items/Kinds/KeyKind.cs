/*
 * Keeps keys in the player's Keys record instead of the inventory's counters: giving adds to its
 * count, and taking is a negative change.
 */
namespace Keepfall.LocalServer;

sealed class KeyKind : ItemKind
{
    public override bool Covers(int item, PrizeType type) => type == PrizeType.key;

    public override int Count(Player player, int item) => player.Get<Keys>().Count;

    public override Prizes Give(Player player, int item, int count)
    {
        player.Get<Keys>().Change(count);
        return new(item, count);
    }

    public override void Take(Player player, int item, int count) => player.Get<Keys>().Change(-count);
}
