/*
 * Moves the server's clock with Skip and checks, through client calls, what the elapsed time has
 * brought the player. Skip takes fractions of an hour and negative values; setting the clock back
 * and then on again shows that the same stretch of time isn't paid twice. Tests about chests and
 * upgrades add points, keys or material first, so that the condition under test is the one that
 * decides.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

/// <summary>Chests, keys and buildings.</summary>
public class TimedRewardTests : ServerTest
{
    const int Main = (int)MainSystemType.Main, Coin = (int)MainSystemType.Coin;

    TestPlayer ann;

    public TimedRewardTests() => ann = LogIn("ann");

    (int Count, int Seconds) Keys =>
        ann.Call<Hashtable>("CheckUserUnlockKey") is var keys ? (keys.GetVal("unlock_key", 0), keys.GetVal("left_key_time", 0)) : default;

    [Fact]
    public void Won_chests_follow_the_cycle_while_a_slot_is_free_and_open_once()
    {
        // Four wins fill the slots, so the fifth gives null. Opening number 2 frees position 2,
        // where the next win puts number 5; hence (5, 2) in the last list. Calls name a chest by
        // its number, so 2 is refused from then on.
        Assert.Equal([11, 21, 11, 11, null], Enumerable.Range(0, 5).Select(_ => ann.Read(player => player.Get<Chests>().Win()?.Box)));
        var prizes = ann.Call<Hashtable>("GetBoxPrizeByKey", 2);
        Assert.InRange(prizes.GetVal("coin", 0), 150, 300);
        Assert.Equal((1000 + prizes.GetVal("coin", 0), 90, 8), (ann.Count(ItemId.Coin), ann.Count(ItemId.BuildingMaterial), Keys.Count));
        Assert.Equal(8 + 2 + 8 + 1, prizes.GetValList<Hashtable>("skills")!.Sum(stack => stack.GetVal("fragments", 0)));

        ann.Edit(player => player.Get<Standing>().AddPoints(5000));
        Assert.Equal(19, ann.Read(player => player.Get<Chests>().Win()!.Box));
        ann.Refused("GetBoxPrizeByKey", 2);
        ann.Call("GetBoxPrizeByGem", 1);
        Assert.Equal(80, ann.Count(ItemId.Gem));

        Restart();
        ann = LogIn("ann");
        var boxes = ann.Call<object[]>("GetAllPvpBoxs").Cast<Hashtable>();
        Assert.Equal([(5, 2), (3, 3), (4, 4)], boxes.Select(box => (box.GetVal("indexid", 0), box.GetVal("position", 0))));
    }

    [Fact]
    public void Chests_of_the_first_ten_duels_wait_for_a_free_slot()
    {
        for (var duel = 0; duel < 12; duel++)
            ann.Edit(static player => DuelPay.Settle(player, Outcome.Loss, strongOpponent: false, left: false, skillCoins: 0));
        SortedDictionary<int, CardKind?> opened = [];
        // Opening a chest frees its slot for a waiting one, so the loop runs until none is left.
        // The dictionary sorts by chest number, and twelve duels leave ten chests.
        while (ann.Read(static player => Array.Find(player.Get<Chests>().Slots, static chest => chest is not null)) is { } next)
        {
            opened[next.Number] = next.Welcome;
            ann.Grant(ItemId.Key, 10);
            ann.Call("GetBoxPrizeByKey", next.Number);
        }
        Assert.Equal("S S P S S P S S P S", opened.Values.Select(static card => card == CardKind.Part ? "P" : "S").Join(' '));
    }

    [Fact]
    public void Keys_come_back_by_the_hour_but_not_twice_for_the_same_hour()
    {
        Skip(5);
        Spend(4);
        Skip(1.5);
        // 10 - 4 = 6 keys, and 1.5 hours add one and leave 1800 seconds to the next. Regrowth
        // stops at 10, while a grant can go beyond it, as the 12 below show.
        Assert.Equal((7, 1800), Keys);
        Skip(10);
        Assert.Equal((10, 0), Keys);
        // The ten hours after this point have brought their keys before, so passing them again
        // brings none.
        Skip(-10);
        Spend(10);
        Skip(10);
        Assert.Equal(0, Keys.Count);
        ann.Grant(ItemId.Key, 12);
        Skip(3);
        Assert.Equal((12, 0), Keys);

        void Spend(int keys) => ann.Edit(player => player.Inventory.Pay(ItemId.Key, keys));
    }

    [Fact]
    public void A_clock_that_was_a_year_ahead_stops_nothing_once_it_is_right()
    {
        Skip(401 * 24);
        ann.Edit(player => player.Inventory.Pay(ItemId.Key, 5));
        ann.Call("GetTurntablePrize");
        ann.Call("GetFreeTiliPrize");
        ann.Call("CheckJuBaoPenPrize");
        Assert.Equal((7, 19), Seasons());
        ann.Edit(player => player.Get<Privileges>().Start(1));
        // What was stored a year ahead now lies in the future. The keys start a full new hour, the
        // seasons return to (5, 13), and one day later the turntable pays again instead of 401
        // days later.
        Skip(-401 * 24);
        Assert.Equal((5, 3600), Keys);
        Assert.Equal((5, 13), Seasons());
        ann.Edit(static player => player.Get<Turntable>());
        ann.Call("GetFreeTiliStatus");
        ann.Call("MLogin", ann.Id);
        Skip(24);
        Assert.Equal(10, Keys.Count);
        ann.Call("GetTurntablePrize");
        ann.Call("GetFreeTiliPrize");
        Assert.True(ann.Read(player => player.Get<Privileges>().Holds(1)));
        Skip(8 * 24);
        ann.Call("CheckJuBaoPenPrize");

        (int, int) Seasons() => ann.Read(static player => (player.Get<Seasons>().Season, player.Get<BattlePass>().Season));
    }

    [Fact]
    public void A_building_produces_whole_periods_up_to_its_limit_and_only_once()
    {
        Skip(2.9);
        Assert.Equal(4, Collect(Main).GetVal("castle_exp", 0));
        // Over 13 times the first 2.9 hours, yet only six times the yield, 24 against 4: the limit
        // is reached.
        Skip(40);
        Assert.Equal(24, Collect(Main).GetVal("castle_exp", 0));
        Skip(-40);
        ann.Grant(ItemId.BuildingMaterial, 240);
        Assert.Empty(ann.Call<object[]>("UpdateBuildLevel", Main, 0));
        // Returns to the moment of the last collection, so nothing is due, even with the largest
        // last argument.
        Skip(40);
        ann.Refused("GetBuildHoldonPrize", Main, long.MaxValue);
    }

    [Fact]
    public void A_building_needs_points_then_material_and_the_main_building()
    {
        Assert.Equal("威望不足", ann.Refused("UpdateBuildLevel", Coin, 0));
        ann.Edit(player => player.Get<Standing>().AddPoints(30));
        Skip(5);
        Assert.Empty(ann.Call<object[]>("UpdateBuildLevel", Coin, 0));
        ann.Grant(ItemId.BuildingMaterial, 1100);
        // Points and material suffice by now, so this refusal comes from the main building's level
        // alone.
        Assert.Equal("请先升级主城", ann.Refused("UpdateBuildLevel", Coin, 0));
        ann.Call("UpdateBuildLevel", Main, 0);
        Assert.Equal("威望不足", ann.Refused("UpdateBuildLevel", Main, 0));
        Skip(1);
        // An upgrade also pays out what the building has made so far, here 60 coins for one hour.
        Assert.Equal(60, ((Hashtable)ann.Call<object[]>("UpdateBuildLevel", Coin, 0)[0]).GetVal("coin", 0));
        Assert.Equal(1100 - 240 - 240, ann.Count(ItemId.BuildingMaterial));
    }

    Hashtable Collect(int building) => ann.Call<Hashtable>("GetBuildHoldonPrize", building, 0L);

    void Skip(double hours) => Server.Skip(TimeSpan.FromHours(hours));
}
