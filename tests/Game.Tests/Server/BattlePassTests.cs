/*
 * Tests the season pass through the calls of a logged-in player. Medals raise the level, levels
 * pay prizes, and gems buy levels or the advanced pass. Both tests move the server's clock by 60
 * days to end the season, so the order of claims, skips and grants decides what each assertion
 * sees.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class BattlePassTests : ServerTest
{
    const int Medal = 1000350, Gem = 1000200, Season = 13, Free = BattlePass.FreePrize, Advanced = BattlePass.AdvancedPrize;

    [Fact]
    public void A_level_pays_its_prize_once_and_a_new_season_pays_what_is_left_and_begins_anew()
    {
        var ann = LogIn();
        ann.Grant(Medal, 530);
        Assert.Equal((5, 30), Progress(ann));
        // At level 5 these are a level not yet reached, an advanced prize without the pass, a
        // prize kind of 0, levels 0 and -1, and an earlier season.
        foreach (var (level, prize, season) in new[] { (6, Free, Season), (5, Advanced, Season), (5, 0, Season),
            (0, Free, Season), (-1, Free, Season), (5, Free, Season - 1) })
            ann.Refused("GetWarMakePrize", level, prize, season, 0);

        Assert.Equal(300, ann.Call<Hashtable>("GetWarMakePrize", 1, Free, Season, 0)["coin"]);
        Assert.True(ann.Call<Hashtable>("GetWarMakePrize", 5, Free, Season, 0).ContainsKey("skills"), "the chest's contents");
        ann.Refused("GetWarMakePrize", 1, Free, Season, 0);
        Assert.Equal("1|5", Taken());
        // Levels 2 to 4 are still unclaimed, but nothing is paid out as left over while the season
        // runs.
        Assert.Empty(ann.Call<Hashtable>("WarmakeEndPrize"));

        Server.Skip(TimeSpan.FromDays(60));
        // The old season is still named until its leftovers are claimed, although new medals
        // already count for the next one: 100 make level 1.
        Assert.Equal(Season, SeasonToldOf());
        ann.Grant(Medal, 100);
        Assert.Equal(((1, 0), ""), (Progress(ann), Taken()));
        // Levels 2 to 4.
        var left = ann.Call<Hashtable>("WarmakeEndPrize");
        Assert.Equal((40, "1000300,1", 400), (left["exp_goods"], left["unlock_key"], left["coin"]));
        Assert.Equal((Season + 1, 0), (SeasonToldOf(), ann.Call<Hashtable>("WarmakeEndPrize").Count));
        // Turning the clock back does not bring back the old season's 530 medals.
        Server.Skip(TimeSpan.FromDays(-60));
        Assert.Equal((1, 0), Progress(ann));

        string Taken() => ann.Call<Hashtable>("GetWarMakeAwardsStatus").GetVal("prize1", "");

        int SeasonToldOf() => ann.Call<Hashtable>("GetUserData").GetVal("warmake_seasonid", 0);
    }

    [Fact]
    public void Gems_buy_the_medals_to_the_next_level_and_the_advanced_pass_of_one_season()
    {
        var ann = LogIn();
        ann.Refused("BuyWarLevel");
        ann.Refused("UpTypeWar");
        ann.Grant(Gem, 1000);
        ann.Grant(Medal, 30);
        ann.Call("BuyWarLevel");
        Assert.Equal(((1, 0), 960), (Progress(ann), Gems()));
        ann.Call("UpTypeWar");
        Assert.Equal(360, Gems());
        ann.Refused("UpTypeWar");
        ann.Call("GetWarMakePrize", 1, Advanced, Season, 0);

        // The last level needs 3000 medals; each one beyond is worth 5 coins, up to 5000.
        ann.Grant(Medal, 3900);
        // 30 medals, 70 bought and 3900 granted make 4000, past the last level, so there is
        // nothing to buy. The 1000 beyond 3000 bring 1000 * 5 = 5000 coins, the lower bound below.
        ann.Refused("BuyWarLevel");
        var coins = ann.Call<Hashtable>("GetUserData").GetVal("coin", 0);
        Server.Skip(TimeSpan.FromDays(60));
        Assert.InRange(ann.Call<Hashtable>("GetUserData").GetVal("coin", 0) - coins, 5000, 25000);
        Assert.Equal(1, ann.Call<Hashtable>("GetWarMakeData")["wartype"]);

        int Gems() => ann.Call<Hashtable>("GetUserData").GetVal("gem", 0);
    }

    /// <summary>
    /// The var pattern matches whatever comes, so it only gives the answer a name, and default is
    /// not reached.
    /// </summary>
    static (int, int) Progress(TestPlayer player) =>
        player.Call<Hashtable>("GetWarMakeData") is var pass ? (pass.GetVal("lv", 0), pass.GetVal("progress", 0)) : default;
}
