/*
 * Checks the exploration maps: fights, sweeps, gathering, waystones, the idle chest and stamina.
 * The tests play through server calls and read the outcome back with Levels, Record and Found.
 * Beat and TakeAll hold the order that a fight needs: begin it, let time pass, then report it. A
 * new player has 120 stamina and 1000 coins, from which the expected counts are worked out.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class ExplorationTests : ServerTest
{
    const int Stamina = 1000511;

    [Fact]
    public void Whoever_takes_all_that_he_can_reach_opens_map_after_map_and_then_the_next_difficulty()
    {
        var player = LogIn();
        // Enough that stamina never decides what TakeAll can reach on the three maps.
        player.Grant(Stamina, 2000);
        // Keys are map and level, so the third map of level 1 opens the first map of level 2.
        foreach (var (map, next) in new[] { ("1_1", "2_1"), ("2_1", "3_1"), ("3_1", "1_2") })
        {
            Assert.DoesNotContain(next, Levels(player).Keys);
            TakeAll(player, map);
            Assert.Equal(1f, Levels(player)[map]["unlock_num"]);
            Assert.Contains(next, Levels(player).Keys);
        }
        Assert.Equal("3_1_3", Record(player)["max_stone_id"]);
        Assert.Contains(4002, player.Read(static each => each.Get<Greetings>().Frames));
    }

    [Fact]
    public void A_fight_pays_once_and_only_if_it_was_begun_and_won()
    {
        var player = LogIn();
        Assert.Equal("没有这场战斗", player.Refused("GetExploreFightMonsterPrize", Report("101", isWin: 1)));
        player.Call("StartFightWithExploreMonster", 1, 1, "101");
        // Refused because no time has passed since the start. The fight stays open, so the defeat
        // on the next line can still be reported, and it costs and pays nothing.
        Assert.Equal("战斗时间不对", player.Refused("GetExploreFightMonsterPrize", Report("101", isWin: 1)));
        player.Call("GetExploreFightMonsterPrize", Report("101", isWin: 0));
        Assert.Equal((120, 0), (player.Count(Stamina), player.Count(ItemId.Stone)));

        player.Call("StartFightWithExploreMonster", 1, 1, "101");
        Server.Skip(TimeSpan.FromSeconds(30));
        player.Call("GetExploreFightMonsterPrize", Report("101", isWin: 1, health: "0.5"));
        // The win costs 8 of 120 stamina and pays 4 stones. Half the health left gives two stars
        // instead of three.
        Assert.Equal((112, 4), (player.Count(Stamina), player.Count(ItemId.Stone)));
        Assert.Equal(2, Found(player, "unlock_monster")["star_num"]);
        // The first report has closed the fight, so a second one finds none and the stones stay at
        // 4.
        player.Refused("GetExploreFightMonsterPrize", Report("101", isWin: 1));
        Assert.Equal(4, player.Count(ItemId.Stone));
    }

    [Fact]
    public void A_beaten_monster_can_be_swept_once_it_is_back_and_gains_a_star_each_time()
    {
        var player = LogIn();
        Beat(player, "101");
        Assert.Equal("怪物还没有回来", player.Refused("GetExploreFightMonsterPrize", Report("101", isSweep: 1, count: 3)));
        Server.Skip(TimeSpan.FromHours(4));
        Assert.Equal("扫荡次数不对", player.Refused("GetExploreFightMonsterPrize", Report("101", isSweep: 1, count: 2)));
        // A return time of 0 means the monster is back, and one star leaves room to see the sweeps
        // add more.
        player.Edit(static each => each.Get<Exploration>().Levels["1_1"].Monsters["101"] = new(0, 1));
        // Stamina stops growing at 120, so at most 30 is left. At the 8 that a win over this
        // monster costs, eight sweeps need 64 and three need 24.
        player.Edit(static each => each.Inventory.Pay(Stamina, 90));
        Assert.Equal("体力不足", player.Refused("GetExploreFightMonsterPrize", Report("101", isSweep: 1, count: 8)));
        var answer = player.Call<Hashtable>("GetExploreFightMonsterPrize", Report("101", isSweep: 1, count: 3));
        // Three sweeps give three prizes. One star and three more would be four, but three is the
        // most.
        Assert.Equal((3, 3), (((IList)answer["monster_prize_tb"]!).Count, Found(player, "unlock_monster")["star_num"]));
        // Four hours were enough after one fight, but not after three sweeps at once: the wait
        // grows with the count.
        Server.Skip(TimeSpan.FromHours(4));
        Assert.Equal("怪物还没有回来", player.Refused("GetExploreFightMonsterPrize", Report("101", isSweep: 1, count: 1)));
    }

    [Theory]
    [InlineData("走不到那里", "MoveWithExploreMap", 1, 1, -13, -9)]
    [InlineData("走不到那里", "MoveWithExploreMap", 1, 1, 0, -3)]
    [InlineData("走不到那里", "MoveWithExploreMap", 1, 1, 99, 0)]
    [InlineData("这张地图还没有开放", "EnterTheMap", 2, 1)]
    [InlineData("这张地图还没有开放", "EnterTheMap", 1, 7)]
    [InlineData("离得太远了", "GetExploreMapBoxPrize", 1, 1, "105")]
    [InlineData("没有这个宝箱", "GetExploreMapBoxPrize", 1, 1, "999")]
    [InlineData("离得太远了", "StartFightWithExploreMonster", 1, 1, "110")]
    [InlineData("探索度还不够", "CheckMapStoneLive", 1, 1, "1_1_1")]
    [InlineData("没有这个奖励", "GetExploreStarBoxPrize", 1, 1, 211)]
    [InlineData("未达到领取条件", "GetExploreStarBoxPrize", 1, 1, 111)]
    [InlineData("宝箱还是空的", "GetExploreHoldOnPrize")]
    public void What_is_out_of_reach_is_refused(string reason, string call, params object[] arguments)
    {
        var player = LogIn();
        Assert.Equal(reason, player.Refused(call, arguments));
        // A refusal must leave the starting stamina and coins untouched, whichever check has
        // caught the call.
        Assert.Equal((120, 1000), (player.Count(Stamina), player.Count(ItemId.Coin)));
    }

    [Fact]
    public void What_grows_again_can_be_gathered_again_and_a_chest_only_once()
    {
        var player = LogIn();
        player.Call("GetExploreMapBoxPrize", 1, 1, "104");
        Assert.Equal((118, 1060), (player.Count(Stamina), player.Count(ItemId.Coin)));
        // These three are beaten first to clear the way to thing 102. Monsters and things to
        // gather have their own ids, so "102" means something different in the two calls.
        foreach (var monster in (string[])["101", "102", "103"]) Beat(player, monster);
        player.Call("GetExploreMapBoxPrize", 1, 1, "102");
        player.Refused("GetExploreMapBoxPrize", 1, 1, "102");
        // After eight hours thing 102 has grown again, while 104 is a chest and stays empty.
        Server.Skip(TimeSpan.FromHours(8));
        player.Call("GetExploreMapBoxPrize", 1, 1, "102");
        player.Refused("GetExploreMapBoxPrize", 1, 1, "104");
    }

    [Fact]
    public void The_idle_chest_fills_from_the_first_waystone_on_and_pays_whole_steps()
    {
        var player = LogIn();
        Assert.Equal(0L, Record(player)["start_hold_on_time"]);
        player.Grant(Stamina, 200);
        TakeAll(player, "1_1", until: "1_1_1");
        // Counted after TakeAll, which brings in coins and material itself, so that the
        // differences below come from the idle chest alone.
        var (coins, material) = (player.Count(ItemId.Coin), player.Count(ItemId.BuildingMaterial));
        Server.Skip(TimeSpan.FromMinutes(35));
        player.Call("GetExploreHoldOnPrize");
        Assert.Equal((9, 1), (player.Count(ItemId.Coin) - coins, player.Count(ItemId.BuildingMaterial) - material));
        Server.Skip(TimeSpan.FromDays(3));
        player.Call("GetExploreHoldOnPrize");
        // At the pace of the first 35 minutes three days would make over 1000 coins. The chest is
        // full long before that and stops at 216.
        Assert.Equal(9 + 72 * 3, player.Count(ItemId.Coin) - coins);
    }

    [Fact]
    public void Stamina_comes_back_up_to_its_cap_and_can_be_bought_three_times_a_day()
    {
        var player = LogIn();
        player.Edit(static each => each.Inventory.Pay(Stamina, 20));
        Server.Skip(TimeSpan.FromMinutes(25));
        // 100 are left after paying, 25 minutes bring two, and the third is 11 of its 12 minutes
        // away.
        Assert.Equal((102, 11 * 60), (player.Count(Stamina), Record(player)["left_time"]));
        Server.Skip(TimeSpan.FromDays(1));
        Assert.Equal(120, player.Count(Stamina));
        player.Grant(ItemId.Gem, 20);
        for (var i = 0; i < 3; i++) player.Call("BuyExploreMapTili");
        // Bought stamina goes above the cap: 120 + 120. The gems are now used up, so the refusal
        // below also shows that the daily limit is checked before the price.
        Assert.Equal((240, 0), (player.Count(Stamina), player.Count(ItemId.Gem)));
        Assert.Equal("今日购买次数达到上限", player.Refused("BuyExploreMapTili"));
    }

    /// <summary>
    /// The arguments of GetExploreFightMonsterPrize in their order, beginning with map 1 and level
    /// 1. Unless told otherwise it reports a win at full health; a sweep sets isSweep and count.
    /// </summary>
    static object[] Report(string monster, int isWin = 1, string health = "1.00", int isSweep = 0, int count = 0) =>
        [1, 1, monster, isWin, 3, 0, 30, isSweep, count, health];

    static Hashtable Record(TestPlayer player) => player.Call<Hashtable>("CheckExploreMapTiliBack");

    /// <summary>
    /// Joins the lists of the three levels, of which one may be missing, under the keys that
    /// Tables.Maps uses, such as "2_1".
    /// </summary>
    static Dictionary<string, Hashtable> Levels(TestPlayer player)
    {
        var all = player.Call<Hashtable>("GetUserAllExploreMapData");
        return Enumerable.Range(1, 3).SelectMany(level => all.GetValList<Hashtable>("level_tb_" + level) ?? [])
            .ToDictionary(static level => $"{level["map_id"]}_{level["level_id"]}");
    }

    /// <summary>
    /// Takes the first entry of a list on map 1_1, so it fits tests in which just one thing has
    /// been found there.
    /// </summary>
    static Hashtable Found(TestPlayer player, string list) => Levels(player)["1_1"].GetValList<Hashtable>(list)![0];

    void Beat(TestPlayer player, string monster)
    {
        player.Call("StartFightWithExploreMonster", 1, 1, monster);
        // A report in the same moment as the start would be refused.
        Server.Skip(TimeSpan.FromSeconds(10));
        player.Call("GetExploreFightMonsterPrize", Report(monster));
    }

    /// <summary>Takes what can be reached until nothing more can.</summary>
    void TakeAll(TestPlayer player, string level, string? until = null)
    {
        var map = Tables.Maps[level];
        // Splits a key such as "3_1" into 3 and 1. The first number must have a single digit.
        object[] place = [int.Parse(level[..1]), int.Parse(level[2..])];
        // A list of its own, since taken things are removed from it.
        var left = map.Items.ToList();
        // RemoveAll plays through the whole list once, as Take makes the calls. What was out of
        // reach may be open after other things are taken, so passes repeat until one takes
        // nothing. The until item is looked for after a whole pass, so more than that item may be
        // taken.
        while (left.RemoveAll(item => Take(item)) > 0)
            if (until is not null && !left.Exists(item => item.id == until)) return;

        bool Take(PveItemBase item)
        {
            switch (item)
            {
                case PveAsset: return player.Try("GetExploreMapBoxPrize", [.. place, item.id]).Code == 0;
                case PveGod: return player.Try("CheckMapStoneLive", [.. place, item.id]).Code == 0;
            }
            // A fight that can't begin yet stays in the list for the next pass.
            if (player.Try("StartFightWithExploreMonster", [.. place, item.id]).Code != 0) return false;
            Server.Skip(TimeSpan.FromSeconds(10));
            // Drops the map and level 1 that Report begins with and puts the level being played in
            // their place.
            return player.Try("GetExploreFightMonsterPrize", [.. place, .. Report(item.id)[2..]]).Code == 0;
        }
    }
}
