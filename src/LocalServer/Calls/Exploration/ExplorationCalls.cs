/*
 * Answers the calls of the exploration maps: progress, movement, fights, finds, star prizes and
 * idle prizes. Exploration and ExploreStamina hold the state and decide; the methods here pass
 * arguments on and shape the answers. Levels are keyed by text made of map and difficulty, such as
 * "3_1", and the same key finds the map in Tables.Maps. RowOf turns one such level into the
 * client's row, and ExploreEventCalls adds the events to the full record.
 */
namespace Keepfall.LocalServer;

static class ExplorationCalls
{
    [Call]
    static Hashtable GetUserAllExploreMapData(Player player)
    {
        var exploration = player.Get<Exploration>();
        Hashtable answer = new() { ["cgpoint_str"] = string.Join(',', exploration.Stories) };
        // The key's last character is the difficulty, so "3_1" and "4_1" both go into level_tb_1.
        // This holds while difficulties have one digit. A difficulty without levels gets no table.
        foreach (var difficulty in exploration.Levels.GroupBy(static level => level.Key[^1]))
            answer["level_tb_" + difficulty.Key] = difficulty.Select(static level => RowOf(level.Key, level.Value)).ToList();
        ExploreEventCalls.AddEvents(answer, player.Get<ExploreEvents>());
        return answer;
    }

    [Call]
    static object CheckExploreMapTiliBack(Player player)
    {
        var exploration = player.Get<Exploration>();
        var stamina = player.Get<ExploreStamina>();
        // Takes the greatest key of difficulty 1. Keys are compared as text, which follows the map
        // numbers as long as these have equally many digits. At least one such level must exist:
        // for none Max gives null, and the Split below would throw.
        var furthest = exploration.Levels.Keys.Where(static level => level.EndsWith("_1", StringComparison.Ordinal)).Max()!;
        // The level where the player stands, built in the form of the keys, such as "3_1" for map
        // 3 and difficulty 1. It must be present both in Levels and in Tables.Maps, as unlock_num
        // is worked out from the two.
        var level = $"{exploration.Map}_{exploration.Difficulty}";
        return new
        {
            tili = stamina.Count,
            left_time = stamina.SecondsToNext,
            buy_tili_times = stamina.BoughtToday,
            map_id = exploration.Map,
            level_id = exploration.Difficulty,
            unlock_num = exploration.Levels[level].ShareOf(Tables.Maps[level]),
            start_hold_on_time = exploration.IdleSince,
            max_stone_id = exploration.LastWaystone ?? "",
            max_map_id = furthest.Split('_')[0],
            unlock_stone_num = exploration.Levels[furthest].Waystones.Count,
        };
    }

    [Call]
    static void EnterTheMap(Player player, int map, int level) => player.Get<Exploration>().Enter(map, level);

    [Call]
    static void MoveWithExploreMap(Player player, int map, int level, int x, int y) => player.Get<Exploration>().Move(map, level, new(x, y));

    /// <summary>
    /// The result of this fight comes with the same map, level and monster to
    /// GetExploreFightMonsterPrize, which closes it through EndFight.
    /// </summary>
    [Call]
    static void StartFightWithExploreMonster(Player player, int map, int level, string monster) =>
        player.Get<Exploration>().StartFight(map, level, monster);

    /// <param name="stars">Always 3; the health decides.</param>
    /// <param name="seconds">Not used: the server has its own clock.</param>
    /// <param name="isSweep">1 for a sweep, of <paramref name="count"/> times.</param>
    /// <param name="lifeLeft">The share of the hero's health as text.</param>
    [Call]
    static object GetExploreFightMonsterPrize(
        Player player, int map, int level, string monster, int isWin, int stars, int boxes, int seconds, int isSweep, int count, string lifeLeft)
    {
        var exploration = player.Get<Exploration>();
        // A sweep returns here and never reaches EndFight, so isWin, boxes and lifeLeft don't
        // matter to it. Its answer has one prize table for each element that Sweep returns and no
        // box_prize_tb.
        if (isSweep == 1) return new { monster_prize_tb = exploration.Sweep(map, level, monster, count).ConvertAll(static prizes => prizes.ToTable()) };
        // Prizes for the victory and those found in boxes come back apart. The first is wrapped in
        // an array of one, so monster_prize_tb is a list here as it is after a sweep.
        var (victory, found) = exploration.EndFight(map, level, monster, isWin == 1, boxes, lifeLeft.GetStrVal(0f));
        return new { monster_prize_tb = new[] { victory.ToTable() }, box_prize_tb = found.ToTable() };
    }

    [Call]
    static Hashtable GetExploreMapBoxPrize(Player player, int map, int level, string asset) =>
        player.Get<Exploration>().Collect(map, level, asset).ToTable();

    [Call]
    static Hashtable CheckMapStoneLive(Player player, int map, int level, string waystone) =>
        player.Get<Exploration>().Wake(map, level, waystone).ToTable();

    [Call]
    static void BuyExploreMapTili(Player player) => player.Get<ExploreStamina>().Buy();

    [Call]
    static Hashtable GetExploreStarBoxPrize(Player player, int map, int level, int prize) =>
        player.Get<Exploration>().TakeStarPrize(map, level, prize).ToTable();

    [Call]
    static Hashtable GetExploreHoldOnPrize(Player player) => player.Get<Exploration>().TakeIdle().ToTable();

    [Call]
    static int CheckExploreMapCgPoint(Player player, int story) => player.Get<Exploration>().StartStory(story) ? 1 : 0;

    /// <summary>
    /// Joins what the player has done on a level with the map's own data. Each find's time needs
    /// both: the map's entry for it and the player's record. An id that the map lacks still gets a
    /// row, with time 0.
    /// </summary>
    static Hashtable RowOf(string level, ExploreLevel done)
    {
        var map = Tables.Maps[level];
        var share = done.ShareOf(map);
        // Cuts "3_1" into 3 for map_id and 1 for level_id.
        var ids = ZMethodTool.Split(level, '_', 0);
        return new()
        {
            ["map_id"] = ids[0],
            ["level_id"] = ids[1],
            ["unlock_stone"] = done.Waystones,
            ["unlock_box"] = done.Assets.Select(found => new { id = found.Key, time = ReturnOf(map.GetAsset(found.Key), found.Value) }),
            ["unlock_monster"] = done.Monsters.Select(found => new
            {
                id = found.Key, time = ReturnOf(map.GetMonster(found.Key), found.Value), star_num = found.Value.Stars,
            }),
            ["star_box"] = string.Join('|', done.StarPrizes),
            ["unlock_num"] = share,
            ["new_unlock_num"] = share,
            ["pos_x"] = done.X,
            ["pos_y"] = done.Y,
        };
    }

    /// <param name="find">Null when the map no longer has it.</param>
    static long ReturnOf(PveFind? find, ExploreLevel.Found found) => find is null ? 0 : ExploreLevel.ReturnOf(find, found);
}
