/*
 * Checks the big map, where a cart drives over cells for stamina, and the goods that its castles
 * and gate bring. The tests log in, set up state through Edit, move the clock with Server.Skip and
 * compare what the calls answer. A new player stands at 13,13 with 100 stamina, and the expected
 * numbers build on that.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class ExpeditionTests : ServerTest
{
    const int Stamina = 1000510;

    [Fact]
    public void Driving_costs_new_cells_and_what_comes_into_view_and_driving_back_is_free()
    {
        var player = LogIn();
        // Two new cells, and the guard of the southern pass.
        Assert.Equal((97, "13,15"), Drive(player, 13, 13, 13, 14, 13, 15));
        Assert.Equal((97, "13,13"), Drive(player, 13, 15, 13, 14, 13, 13));
        // The free way back has put the cart at 13,13 again, so this also shows that its place
        // outlives a restart.
        Restart();
        Assert.Equal("13,13", LogIn("player1").Call<Hashtable>("GetUserBigMapInfo")["user_pos"]);
    }

    /// <summary>
    /// A way is a flat list of x and y in turn, beginning where the cart stands. An empty list, a
    /// lone start and a wrong start give the first reason. A jump, a diagonal step, an odd count
    /// and a number at the edge of int give the second.
    /// </summary>
    [Theory]
    [InlineData("推车不在那里")]
    [InlineData("推车不在那里", 13, 13)]
    [InlineData("推车不在那里", 12, 13, 11, 13)]
    [InlineData("走不到那里", 13, 13, 15, 13)]
    [InlineData("走不到那里", 13, 13, 14, 14)]
    [InlineData("走不到那里", 13, 13, int.MinValue, 13)]
    [InlineData("走不到那里", 13, 13, 14)]
    [InlineData("走不到那里", 13, 13, 13, 12)]
    [InlineData("走不到那里", 13, 13, 13, 14, 13, 15, 13, 16)]
    public void A_way_with_a_gap_through_a_castle_or_into_the_mist_is_refused(string reason, params int[] way)
    {
        var player = LogIn();
        Assert.Equal(reason, player.Refused("UserMovePos", way.ToList()));
        Assert.Equal(100, player.Count(Stamina));
    }

    [Fact]
    public void Stamina_comes_back_and_more_than_all_of_it_is_refused()
    {
        var player = LogIn();
        // One is left, and 12 minutes bring one back. After 25 minutes there are 1 + 2 = 3, with
        // 11 minutes or 660 seconds to the next, just enough for the way that costs 3.
        player.Edit(static each => each.Inventory.Pay(Stamina, 99));
        Assert.Equal("远征体力不足", player.Refused("UserMovePos", new List<int> { 13, 13, 13, 14, 13, 15 }));
        Server.Skip(TimeSpan.FromMinutes(25));
        var answer = player.Call<Hashtable>("CheckMapTiliBack");
        Assert.Equal((3, 660), (answer["tili"], answer["left_time"]));
        Drive(player, 13, 13, 13, 14, 13, 15);
    }

    [Fact]
    public void The_gate_brings_a_siege_token_a_day_up_to_five()
    {
        var player = LogIn();
        Assert.Equal(0, Tokens());
        player.Edit(static each =>
        {
            foreach (var type in new[] { MainSystemType.Parts, MainSystemType.Role }) each.Get<Buildings>().All[type] = new(1, 0);
        });
        Assert.Equal((1, 1), (Tokens(), Tokens()));
        Server.Skip(TimeSpan.FromDays(2));
        Assert.Equal(3, Tokens());
        Server.Skip(TimeSpan.FromDays(9));
        Assert.Equal(5, Tokens());
        // Five is where the daily tokens stop, not a limit on owning them: 5 + 3 stay 8, and the
        // next day adds none.
        player.Grant(ItemId.SiegeToken, 3);
        Server.Skip(TimeSpan.FromDays(1));
        Assert.Equal(8, Tokens());

        // Asking for the map is what books the tokens due, so two calls on one day give the same
        // number.
        int Tokens() => (int)player.Call<Hashtable>("GetUserBigMapInfo")["gcl"]!;
    }

    /// <summary>A level 5 coin building makes 150 coins in half an hour. Two castles of 30 an hour add 36, a fifth more than theirs.</summary>
    [Fact]
    public void What_castles_make_is_collected_at_home_as_the_bubble_shows_it()
    {
        Restart(veteran: true);
        var player = LogIn();
        var now = player.Read(static each => each.Now.ToUnixTimeSeconds());
        player.Edit(each =>
        {
            foreach (var castle in Tables.Continent.Things.Where(
                static thing => thing.latticeMapType == LatticeMapType.Castle && thing.dataHt.GetVal("id", 0) is 45 or 47))
                each.Get<Expedition>().Taken[castle.id] = new(now);
            each.Get<Buildings>().All[MainSystemType.Coin] = new(5, now - 3700);
        });
        // 150 + 36 = 186 for a half hour, and the store is full after 24 of them. The 3700 seconds
        // set above hold two whole half hours, hence 372.
        var shown = BuildingYield.Of(Tables.Get("main_coin").Find("level", 5)!.Cells, castles: 60);
        Assert.Equal((186, 24 * 186), (shown.After(1800), shown.Most));
        Assert.Equal(372, player.Call<Hashtable>("GetBuildHoldonPrize", (int)MainSystemType.Coin, 0L)["coin"]);
    }

    /// <summary>
    /// The tuple is evaluated from left to right, so the place is read after the move.
    /// </summary>
    static (object? Stamina, object? Place) Drive(TestPlayer player, params int[] way) =>
        (player.Call<Hashtable>("UserMovePos", way.ToList())["map_tili"], player.Call<Hashtable>("GetUserBigMapInfo")["user_pos"]);
}
