/*
 * Compares what the client works out for itself on the expedition map with what the local server
 * decides: combat power, stamina prices and uncovered land. The account is prepared first and
 * loaded by LogIn. After that the client's state and the server's are advanced side by side and
 * compared.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class ExpeditionWayTests : PlayerTest
{
    const int Stamina = 1000510;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_power_on_the_screen_is_the_one_that_decides(bool isStronger)
    {
        if (isStronger)
            Account.Edit(static player =>
            {
                // Raising the grade uses up these items, so plenty of both is granted first.
                foreach (var price in new[] { ItemId.HeroExperience, ItemId.HeroFragment }) player.Inventory.Grant(price, 100_000);
                player.Get<Heroes>().RaiseGrade();
            });
        LogIn();
        Assert.Equal(Account.Read(CombatPower.Of), Player.GetTargetSystemPowerInfo2().all);
    }

    /// <summary>Each seed has other monsters beaten, so other lands are open.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void On_random_ways_the_client_knows_what_the_server_takes_and_uncovers(int seed)
    {
        // A fixed seed repeats the same map and walk on each run, so a failure can be reproduced.
        var chance = new Random(seed);
        Account.Grant(Stamina, 3000);
        Account.Edit(player =>
        {
            foreach (var thing in Tables.Continent.Things)
            {
                // Nothing happens at the landmarks, which would change the stamina.
                if (thing.latticeMapType == LatticeMapType.Decorate) player.Get<Expedition>().Taken[thing.id] = new(player.Now.ToUnixTimeSeconds());
                // About one box or monster in four stays untouched, which keeps part of the land
                // closed.
                if (thing.latticeMapType is not (LatticeMapType.Box or LatticeMapType.Monster) || chance.Next(4) == 0) continue;
                // The times reach back up to about three and a half days, so that things taken
                // recently and long ago both occur.
                player.Get<Expedition>().Taken[thing.id] = new(player.Now.ToUnixTimeSeconds() - chance.Next(300_000));
                player.Get<Expedition>().Uncovered.Add(thing.id);
            }
        });
        LogIn();
        for (var i = 0; i < 300; i++)
        {
            var at = Player.GetBigMapCurrentPos();
            var to = Player.GetBigMapMasks().ElementAt(chance.Next(Player.GetBigMapMasks().Count));
            if (to == at || BMFIndPathFunc.ALG(at, to) is not { Count: > 0 } way) continue;
            Assert.Equal((at, to), (way[0], way[^1]));
            var price = BigMapWidgetTools.Price(way).Price;
            var before = Account.Count(Stamina);
            // The server expects a flat list: the cells (1,2) and (1,3) are sent as 1, 2, 1, 3.
            Account.Call("UserMovePos", way.SelectMany(static cell => new[] { cell.X, cell.Y }).ToList());
            Assert.Equal(price, before - Account.Count(Stamina));
            // The client follows the move without reloading. Skipping one of these updates would
            // make the next round start from a stale position or map.
            foreach (var cell in way) BigMapWidgetTools.Uncover(cell);
            Player.UpdateBigMapPass(way);
            Player.UpdateBigMapCurrentPos($"{to.X},{to.Y}");
        }
        // Guards against a walk in which nearly every round was skipped and nothing was really
        // tested.
        Assert.InRange(Player.GetBigMapMasks().Count, 150, Tables.Continent.Width * Tables.Continent.Height);

        var known = State();
        // Reloading from the server must change none of the counts that the client kept by itself.
        Await(Player.FlushBigMapDatas());
        Assert.Equal(known, State());
        // Union counts a cell once even if it was open at the start and uncovered again later.
        var open = Account.Read(static player => player.Get<Expedition>().Uncovered).Union(Tables.Continent.OpenAtStart.Select(Tables.Continent.IdOf));
        Assert.Equal(open.Count(), known.Item1);

        (int, int, int, int) State() =>
            (Player.GetBigMapMasks().Count, Player.GetBigMapMonsters()!.Count, Player.GetBigMapBoxs()!.Count, Player.GetBigMapCastles()!.Count);
    }
}
