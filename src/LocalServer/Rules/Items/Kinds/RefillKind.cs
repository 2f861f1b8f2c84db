/*
 * Ties a prize type to the Refill record that holds its balance: the type argument names the
 * record, the constructor argument the prize type. Both giving and taking go through
 * Refill.Change, which also restarts the clock when the count was full.
 */
namespace Keepfall.LocalServer;

/// <summary>An item that comes back with time.</summary>
abstract class RefillKind<T>(PrizeType type) : ItemKind where T : Refill, new()
{
    public override bool Covers(int item, PrizeType other) => other == type;

    public override int Count(Player player, int item) => player.Get<T>().Count;

    public override Prizes Give(Player player, int item, int count)
    {
        player.Get<T>().Change(count);
        return new(item, count);
    }

    public override void Take(Player player, int item, int count) => player.Get<T>().Change(-count);
}

sealed class KeyKind() : RefillKind<Keys>(PrizeType.key);

sealed class ExploreStaminaKind() : RefillKind<ExploreStamina>(PrizeType.explore_tili);

sealed class ExpeditionStaminaKind() : RefillKind<ExpeditionStamina>(PrizeType.bigmap_tili);
