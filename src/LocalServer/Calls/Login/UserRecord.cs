namespace Keepfall.LocalServer;

/// <summary>The table that tells a client who its player is and what it has.</summary>
static class UserRecord
{
    public static Hashtable Of(Player player)
    {
        var record = new Hashtable
        {
            ["id"] = player.Id,
            ["name"] = player.Name,
            ["createtime"] = player.Created.DateTime,
            ["coin"] = player.Inventory.Count(ItemId.Coin),
            ["gem"] = player.Inventory.Count(ItemId.Gem),
            ["rmb_ticket"] = player.Inventory.Count(ItemId.Coupon),
            // PENDING(player): these come from the records of ranks and heroes.
            ["weiwang"] = 0,
            ["maxweiwang"] = 0,
            ["win"] = 0,
            ["lose"] = 0,
            ["nowformation"] = 100001,
            ["title"] = 5001,
            ["user_get_dayprize_num"] = "0,3",
        };
        if (player.Get<Renames>() is { Last: { } last } renames) record["change_name_info"] = $"{renames.Count}|{last.ToUnixTimeSeconds()}";
        return record;
    }
}
