/*
 * Checks what other players see of someone's heroes and how often sharing pays. The first test
 * settles duels directly on Ann's save and reads them back through Bob's calls; the second moves
 * the server clock to reach the next day.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class HeroProfileTests : ServerTest
{
    [Fact]
    public void Others_see_a_players_heroes_with_their_duels()
    {
        var (ann, bob) = (LogIn(), LogIn());
        // One win and one loss must show as two battles with one win, both on the hero and in the
        // season.
        foreach (var outcome in new[] { Outcome.Win, Outcome.Loss }) ann.Edit(player => DuelPay.Settle(player, outcome, false, false, 0));
        var hero = Assert.Single(HeroesOf(ann.Id));
        Assert.Equal((Heroes.First, 2, 1), (hero.GetVal("roleid", 0), hero.GetVal("total_battle", 0), hero.GetVal("win", 0)));
        var season = Assert.Single(ann.Call<Hashtable>("GetUserData").GetValList<Hashtable>("season_info")!);
        Assert.Equal((2, 1), (season.GetVal("fight_num", 0), season.GetVal("role_win_num", 0)));
        Assert.Equal(Resident.All[0].Hero, Assert.Single(HeroesOf(Resident.All[0].Id)).GetVal("roleid", 0));
        bob.Refused("GetUserRoleData", -5);

        IEnumerable<Hashtable> HeroesOf(int user) => bob.Call<IEnumerable>("GetUserRoleData", user).Cast<Hashtable>();
    }

    [Fact]
    public void Sharing_pays_once_a_day_from_the_grade_that_opens_it()
    {
        LogIn().Refused("GetDaySharePrize");
        // A new player is refused, so the server restarts with veterans, and Ann must log in to
        // that server.
        Restart(veteran: true);
        var ann = LogIn();
        var gems = ann.Count(ItemId.Gem);
        ann.Call("GetDaySharePrize");
        ann.Refused("GetDaySharePrize");
        Server.Skip(TimeSpan.FromDays(1));
        ann.Call("GetDaySharePrize");
        // Two payments on two days make 20; the refused repeat adds nothing.
        Assert.Equal(gems + 20, ann.Count(ItemId.Gem));
    }
}
