/*
 * Counts, gives and takes medals through the player's BattlePass record, which holds the balance.
 * Give reports the same item and count that it was handed.
 */
namespace Keepfall.LocalServer;

/// <summary>Medals belong to the battle pass of the season.</summary>
sealed class MedalKind : ItemKind
{
    public override bool Covers(int item, PrizeType type) => type == PrizeType.war_medal;

    public override int Count(Player player, int item) => player.Get<BattlePass>().Medals;

    public override Prizes Give(Player player, int item, int count)
    {
        player.Get<BattlePass>().ChangeMedals(count);
        return new(item, count);
    }

    public override void Take(Player player, int item, int count) => player.Get<BattlePass>().ChangeMedals(-count);
}
