namespace Keepfall.LocalServer;

static class ExpeditionCalls
{
    [Call]
    static object GetUserBigMapInfo(Player player)
    {
        var expedition = player.Get<Expedition>();
        var stamina = player.Get<ExpeditionStamina>();
        return new
        {
            gcl = player.Inventory.Count(ItemId.SiegeToken),
            tili = stamina.Count,
            left_time = stamina.SecondsToNext,
            user_pos = $"{expedition.X},{expedition.Y}",
            unlock_castle = Seen(LatticeMapType.Castle),
            unlock_box = Seen(LatticeMapType.Box),
            unlock_monster = Seen(LatticeMapType.Monster),
            unlock_pos = expedition.Uncovered,
            tread_pos = expedition.Passed,
            fight_buff = $"{expedition.Buff}|{expedition.BuffEnd}",
        };

        IEnumerable<object> Seen(LatticeMapType type) => expedition.Seen(type).Select(thing => new { thing.id, time = expedition.TakenAt(thing) });
    }

    [Call]
    static object CheckMapTiliBack(Player player)
    {
        var stamina = player.Get<ExpeditionStamina>();
        return new { tili = stamina.Count, left_time = stamina.SecondsToNext };
    }

    /// <param name="way">x and y of each cell, from the one on which the wagon stands.</param>
    [Call]
    static object UserMovePos(Player player, int[] way)
    {
        Refuse.If(way.Length % 2 != 0, "走不到那里");
        player.Get<Expedition>().Move([.. way.Chunk(2).Select(static cell => new GridPos(cell[0], cell[1]))]);
        return new { map_tili = player.Get<ExpeditionStamina>().Count, event_result_tb = Array.Empty<Hashtable>() };
    }
}
