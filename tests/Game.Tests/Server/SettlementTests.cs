/*
 * Rewards that a player earned but left unfetched must arrive in a letter once their time is over.
 * The dictionary of cases drives a theory that earns one kind of reward, lets 200 days pass and
 * looks for exactly one letter. The long test plays for a hundred days instead: Play earns,
 * Waiting lists by headline and id what could be fetched, and whatever is on the night's list but
 * not on the next morning's must be in a new letter. A new kind of reward therefore needs a case,
 * a step in Play and an entry in Waiting.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

/// <summary>What a player has earned and not fetched comes by letter when its time is over.</summary>
public sealed class SettlementTests : ServerTest
{
    const int OneYuanPack = 290004, Days = 100;

    /// <summary>By the letter's headline: the days until it has begun, what earns it, and what the letter brings.</summary>
    static readonly Dictionary<string, (int Begins, Action<Player> Earn, string Goods)> cases = new()
    {
        ["活跃活动"] = (0, static player => player.Get<Tasks>().Count(TaskEvent.Win, 10), "1000100,400|1000200,10"),
        ["城主令每周任务"] = (0, static player => Finish(player.Get<Tasks>().PassWeekly), "1000350,30|1000350,30|1000350,30|1000350,30"),
        ["七日任务"] = (0, static player => player.Get<Tasks>().Count(TaskEvent.Duel, 3), "1000100,300"),
        ["冲分活动"] = (0, static player => player.Get<Standing>().AddPoints(260), "1000100,800|1000200,20"),
        ["一元好礼"] = (12, static player => player.Get<Orders>().Confirm(player.Get<Orders>().Place(OneYuanPack).Id), "1000100,1000"),
        ["幸运抽奖"] = (0, static player => Draw(player, 14), "1000100,500|1000200,10"),
        ["世界首领"] = (0, static player => player.Get<RaidTries>().Use(), "420,1"),
        ["锦标赛宝箱"] = (0, static player => player.Get<Tournament>().Enter(), "86,1"),
        ["赛季奖励"] = (0, static player =>
        {
            player.Get<Standing>().AddPoints(2500);
            for (var win = 0; win < 20; win++) player.Get<Seasons>().CountWin();
        }, "1000200,300"),
    };

    /// <summary>
    /// The headlines double as the test's arguments, so a new entry in the dictionary is tested
    /// without further code.
    /// </summary>
    public static TheoryData<string> Letters => [.. cases.Keys];

    /// <summary>
    /// Comparing the whole array with a single string fails on a missing letter as well as on a
    /// second one.
    /// </summary>
    [Theory]
    [MemberData(nameof(Letters))]
    public void What_was_left_comes_in_one_letter(string headline)
    {
        var (begins, earn, goods) = cases[headline];
        LogIn("ann");
        // The account already exists when time is skipped, so it is 12 days old when 一元好礼 is
        // earned. For the other cases this skips nothing.
        Server.Skip(TimeSpan.FromDays(begins));
        LogIn("ann").Edit(earn);
        Server.Skip(TimeSpan.FromDays(200));
        LogIn("ann");
        // The login before has already brought the letter. Loading the save and logging in again
        // must neither lose it nor make another.
        Restart();
        Assert.Equal([goods], LogIn("ann")
            .Read(player => player.Get<Letters>().All.Where(letter => letter.Letter.MainTitle == headline).Select(static letter => letter.Goods).ToArray()));
    }

    /// <summary>Each night's list of what could be fetched is compared with the next morning's, and with the morning's letters.</summary>
    [Fact]
    public void In_a_hundred_days_nothing_is_lost_to_a_player_who_never_fetches_anything()
    {
        // The season turns after some weeks.
        Server.Skip(TimeSpan.FromDays(130));
        // The fixed seed makes a failing run repeatable. The night's list starts empty, so on the
        // first morning nothing can be missing and no letter with a known headline may be there.
        var (chance, night) = (new Random(3), new Dictionary<(string, int), string>());
        var (ann, last) = (LogIn("ann"), 0);
        var brought = new SortedDictionary<string, int>();
        for (var day = 0; day < Days; day++)
        {
            ann.Call("MLogin", ann.Id);
            var (morning, letters) = (Waiting(ann), ann.Read(player => player.Get<Letters>().All.FindAll(letter => letter.Id > last)));
            // A key includes the id, so a task that was replaced by another counts as gone. The
            // lookup gathers the goods by headline because one letter brings them together: two
            // lost tasks of 七日任务 make one group with two goods.
            var gone = night.Where(each => !morning.ContainsKey(each.Key)).ToLookup(static each => each.Key.Item1, static each => each.Value);
            foreach (var each in gone)
                Assert.Equal(Sorted(each), Sorted(Assert.Single(letters, letter => letter.Letter.MainTitle == each.Key).Goods.Split('|')));
            // This is the opposite check: a letter with one of these headlines must have something
            // that vanished overnight behind it. Letters with other headlines are ignored.
            foreach (var letter in letters.Where(letter => cases.ContainsKey(letter.Letter.MainTitle) || letter.Letter.MainTitle == "聚宝盆"))
                Assert.True(gone.Contains(letter.Letter.MainTitle), letter.Goods);
            foreach (var each in gone) brought[each.Key] = brought.GetValueOrDefault(each.Key) + 1;
            // Read before the day's play, so that a letter written from now on counts as new the
            // next morning.
            last = ann.Read(static player => player.Get<Letters>().LastId);

            ann.Edit(player => Play(player, chance));
            // The list is taken 11 hours after playing and the next login comes 13 hours later.
            // Together that is 24 hours, so each round starts at the same time of day.
            Server.Skip(TimeSpan.FromHours(11));
            night = Waiting(ann);
            Server.Skip(TimeSpan.FromHours(13));
        }
        // Without this the loop could pass without a kind of reward ever having run out. Both
        // sides are sorted ordinally, as the dictionary's own order depends on the culture.
        Assert.Equal([.. cases.Keys.Append("聚宝盆").Order(StringComparer.Ordinal)], brought.Keys.Order(StringComparer.Ordinal));

        // Goods may come joined or one by one and in any order: "1000200,10" and "1000100,400"
        // give the same text as "1000100,400|1000200,10".
        static string Sorted(IEnumerable<string> goods) => goods.SelectMany(static each => each.Split('|')).Order(StringComparer.Ordinal).Join('|');
    }

    /// <summary>Does something of everything, and takes nothing.</summary>
    static void Play(Player player, Random chance)
    {
        // Events that PlayerFacts has are left out. For the two hero events the number is one of
        // the first five heroes, for the others an amount from 0 to 7.
        foreach (var what in Enum.GetValues<TaskEvent>().Where(static what => !PlayerFacts.Has(what)))
            player.Get<Tasks>().Count(what, what is TaskEvent.HeroWin or TaskEvent.WeekHeroes ? Heroes.All[chance.Next(5)] : chance.Next(8));
        player.Get<Standing>().AddPoints(chance.Next(150));
        player.Get<Seasons>().CountWin();
        if (Festival.Runs(SystemType.抽奖活动, player.Now)) Draw(player, chance.Next(10));
        // A pot that has been used is left alone until its Uses are back at 0.
        if (player.Get<Cornucopia>() is { IsFull: false, Uses: 0 } pot && Festival.Runs(SystemType.聚宝盆, player.Now)) pot.Use();
        if (player.Get<Tasks>().OneYuan.IsForSale) player.Get<Orders>().Confirm(player.Get<Orders>().Place(OneYuanPack).Id);
        if (chance.Next(2) == 0) player.Get<RaidTries>().Use();
        if (player.Get<Tournament>() is { IsOpen: false } tournament && player.Today.DayOfWeek != DayOfWeek.Sunday) tournament.Enter();
    }

    /// <summary>
    /// Grants just as many tickets as it draws, so none are left over. Zero times, which Play can
    /// roll, does nothing.
    /// </summary>
    static void Draw(Player player, int times)
    {
        player.Inventory.Grant(Lottery.Ticket, times);
        for (var i = 0; i < times; i++) player.Get<Lottery>().Draw(1);
    }

    /// <summary>
    /// Reaches each goal by counting one step at a time. With a goal of 3, HeroWin and Streak are
    /// given 1, 2 and 3, while other events are given 1 three times.
    /// </summary>
    static void Finish(TaskList list)
    {
        foreach (var task in list.Rows)
            for (var value = 1; value <= task.Goal; value++) list.Count(task.Event, task.Event is TaskEvent.HeroWin or TaskEvent.Streak ? value : 1);
    }

    /// <summary>
    /// All that a client could fetch now and that doesn't end with the day, out of the answers that it shows: by the letter's headline and an id, the goods.
    /// </summary>
    static Dictionary<(string, int), string> Waiting(TestPlayer player)
    {
        // A key has to stay the same for as long as its goods can be fetched, because the long
        // test takes a missing key for a reward that ran out.
        Dictionary<(string, int), string> waiting = [];
        AddTasks("活跃活动", "huodong_task", "prize", (IEnumerable)player.Call("RefreshActiveActivity")!,
            static row => row.GetVal("status", 0) == 1 && row.GetVal("prize", 0) == 0);
        AddTasks("城主令每周任务", "warmake_week_task_conf", "prize_num", (IEnumerable)player.Call<Hashtable>("GetWarmakeTasksInfo")["week_task_datas"]!,
            static row => row.GetVal("is_complete", 0) == 1);
        AddTasks("七日任务", "huodong_qitian_task", "prize", (IEnumerable)player.Call("GetSevenDayInfo")!, static row => row.GetVal("status", 0) == 1);
        var user = player.Call<Hashtable>("GetUserData");
        if (user.GetVal("yiyuan_status", false))
            AddTasks("一元好礼", "huodong_yiyuan", "prize", (IEnumerable)player.Call("GetYiYuanRmbInfo")!, static row => row.GetVal("status", 0) == 1);

        var lottery = player.Call<Hashtable>("GetKuiLeiShiActivityInfo");
        AddGoals("幸运抽奖", "huodong_choujiang_leiji", lottery.GetVal("all_choose_num", 0), lottery.GetVal("box_prize", ""));
        AddGoals("冲分活动", "huodong_chongfen", user.GetVal("maxweiwang", 0), player.Call<Hashtable>("GetUserChongBeiInfo").GetVal("chongbei_prize", ""));
        var pot = player.Call<Hashtable>("GetJuBaoPenInfo");
        if (pot.GetVal("status", 0) == 1) waiting[("聚宝盆", 0)] = $"{ItemId.Gem},{pot["gem_count"]}";

        var beast = player.Call<Hashtable>("GetTodayBossInfo");
        // The share of its health that the beast has lost opens the chests: with 350 of 1000 left
        // it is .65, which gives 420 and 421 but not 422. No chest counts while left_times is 3.
        // If both healths are missing the share is not a number, and the comparisons are false.
        var lost = 1 - beast.GetVal("boss_left_hp", 0) / (double)beast.GetVal("boss_all_hp", 0);
        for (var chest = 0; chest < 3; chest++)
            if (beast.GetVal("left_times", 0) < 3 && lost >= new[] { .3, .6, 1 }[chest]) waiting[("世界首领", chest)] = $"{420 + chest},1";
        // The chest depends on the wins: 86 without any, 87 after one. The run is the id, so the
        // next tournament's chest is a different entry.
        if (player.Read(static each => each.Get<Tournament>()) is { IsOpen: true } tournament) waiting[("锦标赛宝箱", tournament.Run)] = $"{86 + tournament.Wins},1";
        var season = Tables.Get("season")[user.GetVal("seasonid", 0)];
        if (user.GetVal("season_prize_winnum", 0) >= season.Int("lowest_win")) waiting[("赛季奖励", season.Id)] = season.Text("season_rewards");
        return waiting;

        void AddTasks(string headline, string table, string prize, IEnumerable rows, Func<Hashtable, bool> isReady)
        {
            // Some answers name a task by taskid and others by id, so the second stands in when
            // the first is missing.
            foreach (var id in rows.Cast<Hashtable>().Where(isReady).Select(static row => row.GetVal("taskid", row.GetVal("id", 0))))
                waiting[(headline, id)] = Tables.Get(table)[id].Text(prize);
        }

        void AddGoals(string headline, string table, int reached, string taken)
        {
            // Goals already taken come as ids joined by '|'. Splitting them compares whole ids, so
            // a taken 12 doesn't hide goal 1, and an empty text hides none.
            foreach (var goal in Tables.Get(table).Where(goal => goal.Int("count") <= reached && !taken.Split('|').Contains($"{goal.Id}")))
                waiting[(headline, goal.Id)] = goal.Text("prize");
        }
    }
}
