/*
 * Works through lists of table.column names that Cells turns into pairs of a row and a column.
 * Prizes go through Mistake, which returns the text of an error or null, and jumps are looked up
 * in system_unlock. The idle chest's prizes have a check of their own, since their amounts may be
 * fractions. To have another column checked, add its name to Columns or Jumps.
 */
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>Prizes are existing items with a count, and jumps lead to a system of the game.</summary>
public sealed class Prizes : ITableRule
{
    /// <summary>
    /// Names are separated by any white space, line breaks included, so the grouping into lines has
    /// no effect.
    /// </summary>
    const string Columns = """
        task_main.prize task_daily.prize task_activeprize.add_prize newachievement_conf.gift
        duanweitb.seasonprize duanwei_day_prize.rewords duanweiboxprize.reward
        warmakeaward_config.prizeup warmakeaward_config.prizedown warmake_day_task_conf.prize_num warmake_week_task_conf.prize_num
        pve_map_prize.first_prize pve_map_prize.prize_str pve_map_prize.guding_prize pve_star_prize.prize pve_stone_info.reward
        challenge_level_conf.prize challenge_reward.slot1 castlecore_conf.reward boss_rank_prize.prize group_achievement.gift castle_level.type_goods
        bigmap_castle.firstreward bigmap_monster.reward bigmap_monster.firstreward bigmap_monster.probability_reward
        bigmap_box.reward bigmap_plan.reward
        huodong_task.prize huodong_chongfen.prize huodong_qitian_task.prize huodong_yiyuan.prize
        huodong_choujiang_conf.prize huodong_choujiang_leiji.prize huodong_choujiang_task.prize
        shop_libao.items shop_libao.suiji_item_prize shop_libao.guding_goods
        login_gift.1 login_gift.2 login_gift.3 login_gift.4 login_gift.5 login_gift.6 login_gift.7
        """;

    const string Jumps = """
        task_main.aimposition task_daily.aimposition newachievement_conf.aimposition warmake_day_task_conf.tiaozhuan warmake_week_task_conf.tiaozhuan
        huodong_task.tiaozhuan huodong_qitian_task.tiaozhuan obtain.button_jump castle_under_skin.jump castle_parts_skin.button_jump
        """;

    /// <summary>Jumps to screens that have a name instead of a system's id.</summary>
    static readonly string[] named = ["YXSP", "BCBS"];

    public void Check(TableSet tables)
    {
        // Empty pieces are dropped, so a cell without prizes passes. Only prizeup may name a chest
        // by its kind; in other columns the three values of such an entry fail in Mistake.
        foreach (var (row, column) in Cells(tables, Columns))
            foreach (var prize in row.Text(column).Split(['|', ';'], StringSplitOptions.RemoveEmptyEntries))
                if (!(column == "prizeup" && IsTierChest(tables, prize)) && Mistake(tables, prize) is { } mistake) row.Error($"{column}: {mistake}");

        // The idle chest gives fractions a step.
        foreach (var stone in tables["pve_stone_info"])
            foreach (var prize in stone.Text("guaji_prize").Split('|'))
                if (prize.Split(',') is not [var id, var count] || !tables.By("item_conf").ContainsKey(id) || count.GetStrVal(0f) <= 0)
                    stone.Error($"guaji_prize: {prize} isn't an item and an amount");

        var systems = tables.By("system_unlock");
        // The id of the system stands before the first comma, and what follows isn't checked. A
        // named jump is exempt only if it is the whole entry. Except also drops repeats, so a
        // wrong jump that occurs twice in a cell is reported once.
        foreach (var (row, column) in Cells(tables, Jumps))
            foreach (var jump in row.Text(column).Split('|').Except(named))
                if (jump.Length > 0 && !systems.ContainsKey(jump.Split(',')[0])) row.Error($"{column}: {jump} leads to no system");
    }

    /// <summary>
    /// The name is cut at its first dot: login_gift.1 gives each row of login_gift with the column
    /// 1.
    /// </summary>
    static IEnumerable<(TableRow Row, string Column)> Cells(TableSet tables, string columns) =>
        from name in columns.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)
        let dot = name.IndexOf('.')
        from row in tables[name[..dot]]
        select (row, name[(dot + 1)..]);

    /// <summary>An entry such as 0,1,3: one chest of kind 3, of the player's tier.</summary>
    static bool IsTierChest(TableSet tables, string prize) =>
        prize.Split(',') is ["0", "1", var kind] && tables["box_config"].Any(box => box.Text("BoxNum") == kind);

    /// <summary>
    /// Tests the form first, then the item, then its type, and returns the first mistake only. With
    /// an existing item 5, 5,2 goes on to the type, while 5,0 and 5,1,3 are refused for their form.
    /// </summary>
    static string? Mistake(TableSet tables, string prize)
    {
        if (prize.Split(',') is not [var id, var count] || !int.TryParse(id, out var item) || !int.TryParse(count, out var many) || many < 1)
            return $"{prize} isn't an item and a count";
        if (!tables.By("item_conf").ContainsKey(id)) return $"there is no item {id}";
        try
        {
            // Called only for its exception: an id that belongs to no type throws an
            // ArgumentException, whose message becomes the error.
            Prize.GetTypeById(item);
            return null;
        }
        catch (ArgumentException e)
        {
            return e.Message;
        }
    }
}
