/*
 * Answers the calls of the expedition map: its state, moves of the wagon, fights and chests. The
 * rules lie in Expedition and ExpeditionStamina; the methods here turn arguments into their types
 * and results into the client's tables. A move can return happenings, and a fight with a monster
 * can leave one behind; Row gives both the same shape.
 */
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

        // Runs once for each of the three types while the answer is built, and pairs each thing's
        // id with its TakenAt time.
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
        // An odd count would leave a last chunk of one number, and reading cell[1] from it would
        // throw. An even list such as 3,4,3,5 becomes the cells (3,4) and (3,5).
        Refuse.If(way.Length % 2 != 0, "走不到那里");
        var met = player.Get<Expedition>().Move([.. way.Chunk(2).Select(static cell => new GridPos(cell[0], cell[1]))]);
        // Stamina is read after Move, so the client gets the count that the move left.
        return new { map_tili = player.Get<ExpeditionStamina>().Count, event_result_tb = met.ConvertAll(Row) };
    }

    /// <param name="count">How many results the player has chosen to have.</param>
    [Call]
    static object ClientGetEventResult(Player player, int cell, int count)
    {
        player.Get<Expedition>().Choose(cell, count);
        return new { map_tili = player.Get<ExpeditionStamina>().Count };
    }

    [Call]
    static object CastleFightWithZhanli(Player player, int castle)
    {
        var prizes = player.Get<Expedition>().TakeByPower(castle);
        // Null means that the castle wasn't won, while an empty list is a win without prizes. So
        // is_win is taken from null and not from the number of prizes, and both cases send a
        // table.
        return new { is_win = prizes is null ? 0 : 1, prize = (prizes ?? []).ToTable() };
    }

    [Call]
    static object MonsterFightWithZhanli(Player player, int monster)
    {
        // What is left comes back separately from the prizes, so event_info is filled from it
        // whether the fight was won or not.
        var prizes = player.Get<Expedition>().BeatByPower(monster, out var left);
        return new
        {
            is_win = prizes is null ? 0 : 1, map_tili = player.Get<ExpeditionStamina>().Count, prize = (prizes ?? []).ToTable(), event_info = Rows(left),
        };
    }

    [Call]
    static Hashtable ClientNpcCastleFight(Player player, int castle, int won, float seconds) =>
        player.Get<Expedition>().EndSiege(castle, won == 1, seconds).ToTable();

    /// <returns>A prize table that also has the "event_info" of <see cref="MonsterFightWithZhanli"/>.</returns>
    [Call]
    static Hashtable ClientNpcMonsterFight(Player player, int monster, int won, float seconds)
    {
        var prizes = player.Get<Expedition>().EndRaid(monster, won == 1, seconds, out var left);
        // The prize table is copied into a new one, and event_info stands beside the prizes at the
        // top level, not under a "prize" key as after a fight by power.
        return new(prizes.ToTable()) { ["event_info"] = Rows(left) };
    }

    [Call]
    static string GetBigMapBoxInfo(Player player, int chest) => player.Get<Expedition>().InChest(chest);

    [Call]
    static object OpenBigMapBox(Player player, int chest, int option) => new { prize = player.Get<Expedition>().OpenChest(chest, option).ToTable() };

    /// <summary>
    /// Nothing left gives an empty list, so event_info is a list in either case.
    /// </summary>
    static List<Hashtable> Rows(Happening? left) => left is null ? [] : [Row(left)];

    static Hashtable Row(Happening happening)
    {
        var row = new Hashtable { ["posid"] = happening.Cell, ["event_id"] = happening.Event, ["event_result"] = happening.Results.ToList() };
        // The key is missing, not empty, for a happening whose Prizes are null.
        if (happening.Prizes is { } prizes) row["prize_tb"] = prizes.ToTable();
        return row;
    }
}
