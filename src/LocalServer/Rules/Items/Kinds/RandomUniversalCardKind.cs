namespace Keepfall.LocalServer;

/// <summary>Turns into universal cards of the lowest quality.</summary>
sealed class RandomUniversalCardKind : ItemKind
{
    public override bool Covers(int item, PrizeType type) => type == PrizeType.random_purpose_card;

    public override Prizes Give(Player player, int item, int count) => player.Inventory.Grant(ItemId.UniversalCard + 1, count);

    protected override bool Has(int item) => true;
}
