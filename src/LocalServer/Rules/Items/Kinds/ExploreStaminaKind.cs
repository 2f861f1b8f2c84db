/*
 * Passes explore stamina on to the player's ExploreStamina record, which keeps the balance, so
 * counting, giving and taking here don't go through the base class.
 */
namespace Keepfall.LocalServer;

sealed class ExploreStaminaKind : ItemKind
{
    public override bool Covers(int item, PrizeType type) => type == PrizeType.explore_tili;

    public override int Count(Player player, int item) => player.Get<ExploreStamina>().Count;

    public override Prizes Give(Player player, int item, int count)
    {
        player.Get<ExploreStamina>().Change(count);
        return new(item, count);
    }

    public override void Take(Player player, int item, int count) => player.Get<ExploreStamina>().Change(-count);
}
