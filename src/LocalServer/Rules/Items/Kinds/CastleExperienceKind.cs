namespace Keepfall.LocalServer;

/// <summary>Castle experience is never spent. It brings the stone and wood that raise the castle.</summary>
sealed class CastleExperienceKind : ItemKind
{
    public override bool Covers(int item, PrizeType type) => type == PrizeType.castle_exp;

    public override Prizes Give(Player player, int item, int count) =>
        [.. base.Give(player, item, count), .. player.Inventory.Grant([(ItemId.Stone, count), (ItemId.Wood, count - count / 2)])];
}
