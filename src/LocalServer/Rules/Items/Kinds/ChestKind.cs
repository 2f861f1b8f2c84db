namespace Keepfall.LocalServer;

/// <summary>A chest that is bought or given opens at once. Only those won in duels wait in a slot, see <see cref="Chests.Win"/>.</summary>
sealed class ChestKind : ItemKind
{
    public override bool Covers(int item, PrizeType type) => type == PrizeType.box;

    public override Prizes Give(Player player, int item, int count)
    {
        Prizes opened = [];
        for (var i = 0; i < count; i++) opened.Chests.Add((item, player.Inventory.Grant(ChestContents.Roll(player, item))));
        player.Get<Tasks>().Count(TaskEvent.Chest, count);
        return opened;
    }

    protected override bool Has(int item) => Tables.Get("box_config").Find(item) is not null;
}
