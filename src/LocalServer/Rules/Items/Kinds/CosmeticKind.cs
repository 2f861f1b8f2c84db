namespace Keepfall.LocalServer;

/// <summary>Skins, heads, frames and titles are owned once. A hero's skin that is owned already turns into skin fragments.</summary>
sealed class CosmeticKind : ItemKind
{
    public override bool Covers(int item, PrizeType type) =>
        type is PrizeType.skin or PrizeType.part_skin or PrizeType.castle_skin or PrizeType.head or PrizeType.headbox or PrizeType.title;

    public override Prizes Give(Player player, int item, int count)
    {
        if (Prize.GetTypeById(item) == PrizeType.skin && Count(player, item) > 0)
            return player.Inventory.Grant(Prizes.Parse(Tables.Parameters.Text("firstpay_skincoin")));
        player.Inventory.Counters[item] = 1;
        return new(item, 1);
    }

    protected override bool Has(int item) => Prize.GetTypeById(item) == PrizeType.skin ? Tables.Get("roleskin").Find(item) is not null : base.Has(item);
}
