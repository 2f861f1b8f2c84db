/*
 * The wagon is moved over the expedition's map here to open chests, beat guards, take castles and
 * meet landmarks. Place edits the player directly to uncover an area and set the wagon down, while
 * Drive sends a real move, cell by cell, and returns the events met on the way. The tests compare
 * stamina, tokens and gems before and after a call, and check each refusal by its message. Time
 * passes only through Server.Skip, which lets chests and landmarks become ready again.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

/// <summary>What the wagon does to the things on the expedition's map, and what happens to it.</summary>
public sealed class ExpeditionFindsTests : ServerTest
{
    /// <summary>
    /// These two are item ids for Count and Grant. The next line holds ids of things on the map,
    /// which the calls take as their target.
    /// </summary>
    const int Stamina = 1000510, Material = 1000150;
    const int Chest = 516, Slime = 442, WheatCastle = 401, Post = 123, Spring = 473, Soup = 408;

    [Fact]
    public void A_chest_gives_the_one_thing_that_was_chosen_and_fills_again_after_three_days()
    {
        var player = LogIn();
        Assert.Equal("离得太远了", player.Refused("OpenBigMapBox", Chest, 1));
        Drive(player, (13, 13), (13, 14), (12, 14));
        // The options just outside the range are refused, and so is the smallest int, where
        // subtracting 1 for an index would wrap round to a large positive number.
        foreach (var option in new[] { int.MinValue, 0, 4 }) Assert.Equal("没有这一项", player.Refused("OpenBigMapBox", Chest, option));
        var before = (player.Count(Stamina), player.Count(Material));
        player.Call("OpenBigMapBox", Chest, 2);
        // Opening costs no material and gives 46 of it, but takes 3 stamina. Adding the price and
        // taking off the gain must lead back to the earlier counts.
        Assert.Equal(before, (player.Count(Stamina) + 3, player.Count(Material) - 46));
        // The answer was lost.
        player.Resend();
        Assert.Equal("这个宝箱已经打开了", player.Refused("OpenBigMapBox", Chest, 1));
        Assert.Equal(before, (player.Count(Stamina) + 3, player.Count(Material) - 46));
        Server.Skip(TimeSpan.FromDays(3));
        player.Call("OpenBigMapBox", Chest, 2);
    }

    [Fact]
    public void A_guard_is_beaten_by_odds_and_makes_way_for_good()
    {
        // A beginner might lose to the guard, so the test runs with a veteran, whose power makes
        // the victory certain.
        Restart(veteran: true);
        var player = LogIn();
        Drive(player, (13, 13), (10, 13), (10, 12));
        // The list is flat, x and y in turn, so this is one step from (10, 12) to the guard's cell
        // at (9, 12), which stays closed until he is beaten.
        Assert.Equal("走不到那里", player.Refused("UserMovePos", new List<int> { 10, 12, 9, 12 }));
        var (stamina, gems) = (player.Count(Stamina), player.Count(ItemId.Gem));
        var answer = player.Call<Hashtable>("MonsterFightWithZhanli", Slime);
        Assert.Equal((1, stamina - 6), (answer["is_win"], answer["map_tili"]));
        Assert.Equal(gems + 5, player.Count(ItemId.Gem));
        // Unlike a chest, a beaten guard doesn't come back, however much time passes.
        Server.Skip(TimeSpan.FromDays(300));
        Assert.Equal("这只怪物已经被打败了", player.Refused("MonsterFightWithZhanli", Slime));
        // Its cell is free, and so is driving over it; the next one isn't.
        stamina = player.Count(Stamina);
        Drive(player, (10, 12), (9, 12));
        Assert.Equal(stamina, player.Count(Stamina));
    }

    [Fact]
    public void A_siege_counts_once_after_the_time_that_it_took_and_only_a_victory_costs_tokens()
    {
        var player = LogIn();
        // The castle is still covered, so the answer doesn't give away that something is there.
        // Place uncovers it.
        Assert.Equal("那里什么也没有", player.Refused("ClientNpcCastleFight", WheatCastle, 1, 60f));
        Place(player, 6, 12);
        Assert.Equal("攻城令不足,无法攻击", player.Refused("ClientNpcCastleFight", WheatCastle, 1, 60f));
        player.Grant(ItemId.SiegeToken, 2);
        // This call decides by power alone, as for the post below. A castle that has to be fought
        // for can't be taken that way.
        Assert.Equal("不能这样进攻", player.Refused("CastleFightWithZhanli", WheatCastle));
        // Place only edits the position. Driving off and back makes the wagon arrive by a real
        // move.
        Drive(player, (6, 12), (7, 12));
        Drive(player, (7, 12), (6, 12));
        // No time has passed since the wagon came, so neither 60 nor 9 seconds can have been
        // fought. After a minute is skipped, 60 is accepted.
        foreach (var seconds in new[] { 60f, 9 })
            Assert.Equal("战斗时间不对", player.Refused("ClientNpcCastleFight", WheatCastle, 1, seconds));
        Server.Skip(TimeSpan.FromMinutes(1));
        // A lost siege brings an empty answer and leaves both tokens. The victory after it costs
        // one, and one is left after the restart.
        Assert.Empty(player.Call<Hashtable>("ClientNpcCastleFight", WheatCastle, 0, 60f));
        Assert.Equal(2, player.Count(ItemId.SiegeToken));

        Assert.Equal(20, player.Call<Hashtable>("ClientNpcCastleFight", WheatCastle, 1, 60f)["gem"]);
        Assert.Equal("这座城已经是你的了", player.Refused("ClientNpcCastleFight", WheatCastle, 1, 60f));
        Restart();
        // The restart ends the old connection, so the same player logs in again by the name under
        // which the first login ran.
        player = LogIn("player1");
        Assert.Equal(1, player.Count(ItemId.SiegeToken));
        Assert.Contains(player.Call<Hashtable>("GetUserBigMapInfo").GetValList<Hashtable>("unlock_castle")!,
            static castle => castle.GetVal("id", 0) == WheatCastle && castle.GetVal("time", 0L) > 0);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_post_falls_to_the_greater_power(bool isStronger)
    {
        Restart(veteran: isStronger);
        var player = LogIn();
        Place(player, 14, 5);
        player.Grant(ItemId.SiegeToken, 1);
        // Counted after the grant, because the veteran may have had tokens before it.
        var tokens = player.Count(ItemId.SiegeToken);
        Assert.Equal(isStronger ? 1 : 0, player.Call<Hashtable>("CastleFightWithZhanli", Post)["is_win"]);
        Assert.Equal(isStronger ? tokens - 1 : tokens, player.Count(ItemId.SiegeToken));
    }

    [Fact]
    public void Landmarks_have_their_event_when_the_wagon_comes_and_again_after_their_time()
    {
        var player = LogIn();
        Assert.Equal(Soup, Drive(player, (13, 13), (11, 13), (11, 11)).Single()["posid"]);
        // Driving has cost less than the soup gives, which may exceed the upper limit.
        Assert.InRange(player.Count(Stamina), 101, 115);
        // Leaving for an empty cell brings nothing, and coming straight back doesn't either: the
        // landmark needs its time, here 20 hours, before it gives again.
        Assert.Empty(Drive(player, (11, 11), (11, 12)));
        Assert.Empty(Drive(player, (11, 12), (11, 11)));
        Server.Skip(TimeSpan.FromHours(20));
        Drive(player, (11, 11), (11, 12));
        Assert.Single(Drive(player, (11, 12), (11, 11)));
    }

    [Fact]
    public void An_event_with_choices_waits_for_the_player_and_pays_what_he_has_chosen_once()
    {
        var player = LogIn();
        Place(player, 4, 14);
        var met = Drive(player, (4, 14), (4, 13)).Single();
        var results = met.GetValList<int>("event_result")!;
        // He has left it for later. It doesn't stop him when he only drives past.
        Drive(player, (4, 13), (3, 13));
        Assert.Empty(Drive(player, (3, 13), (5, 13)));
        // Stopping there again shows the same results as before. They were settled at the first
        // meeting, so driving away and back can't bring better ones.
        Assert.Equal(results, Drive(player, (5, 13), (4, 13)).Single().GetValList<int>("event_result"));

        var stamina = player.Count(Stamina);
        foreach (var count in new[] { -1, 0, 3 }) Assert.Equal("次数不对", player.Refused("ClientGetEventResult", Spring, count));
        // The count starts at 1 and selects from the results: 1 pays results[0], once, after which
        // the event is gone.
        Assert.Equal(stamina + results[0], player.Call<Hashtable>("ClientGetEventResult", Spring, 1)["map_tili"]);
        Assert.Equal("这里没有事件", player.Refused("ClientGetEventResult", Spring, 1));
    }

    /// <summary>All sixteen happen, bring what their row says, and can be told to the player.</summary>
    [Fact]
    public void Every_landmark_has_its_event()
    {
        var player = LogIn();
        // ToList makes the drives happen once and in order. Without it, each query below would run
        // through the landmarks again.
        var met = Tables.Continent.Things.Where(static thing => thing.latticeMapType == LatticeMapType.Decorate).Select(landmark =>
        {
            // The nearest start is a neighbouring cell with nothing on it, so the drive is one
            // step and nothing else lies in its way.
            var from = Tables.Continent.Around(landmark.GetPos(), 1).First(cell => Tables.Continent.At(cell) is null);
            Place(player, from.X, from.Y);
            // Stamina is topped up for each drive, so that running out can't stop the tour.
            player.Edit(each => each.Inventory.Grant(Stamina, 50));
            return Drive(player, (from.X, from.Y), (landmark.latticeX, landmark.latticeY)).Single(row => row.GetVal("posid", 0) == landmark.id);
        }).ToList();
        Assert.Equal(Enumerable.Range(1, 16), met.Select(static row => row.GetVal("event_id", 0)).Order());
        // These are the events whose row brings a prize. The others must come with none or an
        // empty one.
        Assert.Equal([4, 5, 6, 7, 8, 9, 10, 11, 12, 16],
            met.Where(static row => row["prize_tb"] is Hashtable { Count: > 0 }).Select(static row => row.GetVal("event_id", 0)).Order());
        var badge = player.Call<Hashtable>("GetUserBigMapInfo").GetVal("fight_buff", "")!;
        Assert.StartsWith("5|", badge);
    }

    /// <summary>Puts the wagon somewhere, with all around it uncovered.</summary>
    static void Place(TestPlayer player, int x, int y) => player.Edit(each =>
    {
        var expedition = each.Get<Expedition>();
        // Cells within 5 of the wagon are uncovered as well, since a drive from here has to lead
        // over known ground.
        expedition.Uncovered.UnionWith(Tables.Continent.Around(new(x, y), 5).Select(Tables.Continent.IdOf));
        expedition.Stand(new(x, y));
    });

    /// <summary>Drives straight from each place to the next.</summary>
    /// <returns>What happens on the way.</returns>
    static List<Hashtable> Drive(TestPlayer player, params (int X, int Y)[] places)
    {
        List<int> way = [places[0].X, places[0].Y];
        // Each step goes at most one cell along each axis, so (13, 13) to (10, 13) adds (12, 13),
        // (11, 13) and (10, 13). A place that differs in both is approached diagonally, which is
        // why some tests name the corners.
        foreach (var (x, y) in places.Skip(1))
            while ((way[^2], way[^1]) != (x, y)) way.AddRange([way[^2] + Math.Sign(x - way[^2]), way[^1] + Math.Sign(y - way[^1])]);
        return player.Call<Hashtable>("UserMovePos", way).GetValList<Hashtable>("event_result_tb")!;
    }
}
