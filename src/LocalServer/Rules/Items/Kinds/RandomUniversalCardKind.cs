/*
 * Rolls a quality from 1 to 4 once for the whole count, so five cards given together are all of
 * the same quality.
 */
namespace Keepfall.LocalServer;

/// <summary>Turns into universal cards of one quality, by chance.</summary>
sealed class RandomUniversalCardKind : ItemKind
{
    const int Qualities = 5;

    public override bool Covers(int item, PrizeType type) => type == PrizeType.random_purpose_card;

    public override Prizes Give(Player player, int item, int count) =>
        player.Inventory.Grant(ItemId.UniversalCard + player.Chance.Next(1, Qualities), count);

    protected override bool Has(int item) => true;
}
