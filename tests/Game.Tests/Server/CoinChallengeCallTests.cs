/*
 * Damage reported for the coin challenge is turned into coins and gems here, and the refusals are
 * checked to cost nothing. The theory converts a number of drops into damage, reports it with a
 * fight time and compares what the player owns before and after. The second test mixes refused and
 * accepted calls, so that a wrongly counted refusal would use up the day's fights.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class CoinChallengeCallTests : ServerTest
{
    /// <summary>The first difficulty drops 4 coins so many times, 4 chests of 20, and 2 gems.</summary>
    const float Drops = 40;

    /// <summary>
    /// Read from the table, so the damage in the tests follows the first difficulty's health when
    /// that is changed.
    /// </summary>
    static int Full => new CoinChallengeData(Tables.Get("challenge_level_conf")[1].Cells).FullHealth;

    [Theory]
    [InlineData("nothing", 0, 60, "0,0")]
    [InlineData("just below the first drop", .99f, 60, "0,0")]
    [InlineData("the first drop", 1, 60, "4,0")]
    [InlineData("a quarter, which is ten drops and a chest", Drops / 4, 60, "60,0")]
    [InlineData("almost all", Drops - .01f, 60, "216,0")]
    [InlineData("all", Drops, 60, "240,2")]
    [InlineData("more than there is", 10 * Drops, 60, "240,2")]
    [InlineData("more than four seconds allow", Drops, 4, "120,0")]
    [InlineData("less than nothing", -Drops, -60, "0,0")]
    public void Damage_pays_coins_and_only_a_win_gems_and_the_next_difficulty(string _, float drops, int seconds, string paid)
    {
        var ann = LogIn();
        var (coins, gems) = (ann.Count(ItemId.Coin), ann.Count(ItemId.Gem));
        // Ten drops are a quarter of the full health and pay 10 × 4 coins plus one chest of 20,
        // which is 60. All forty pay 160 plus 80, and the gems.
        ann.Call<Hashtable>("GetCoinFightPrize", 1, 1, (int)(Full / Drops * drops), 0, seconds);
        Assert.Equal(paid, $"{ann.Count(ItemId.Coin) - coins},{ann.Count(ItemId.Gem) - gems}");
        var info = ann.Call<Hashtable>("GetCoinFightInfo");
        // Each row uses up one fight, even one that pays nothing. Only the rows that end in 2 gems
        // have won and open the second difficulty.
        Assert.Equal((1, paid.EndsWith('2') ? 2 : 1), (info["fight_num"], info["fight_max_level"]));
    }

    [Fact]
    public void What_is_closed_or_was_never_beaten_is_refused_and_costs_no_fight()
    {
        var ann = LogIn();
        ann.Refused("GetCoinFightPrize", 2, 1, Full, 0, 60);
        ann.Refused("GetCoinFightPrize", 0, 1, Full, 0, 60);
        ann.Refused("GetCoinFightPrize", 1, 1, Full, 1, 0);
        ann.Call<Hashtable>("GetCoinFightPrize", 1, 1, Full, 0, 60);
        // Open now, but for heroes of grade 4.
        ann.Refused("GetCoinFightPrize", 2, 1, Full, 0, 60);
        ann.Call<Hashtable>("GetCoinFightPrize", 1, 1, Full, 1, 0);
        // The two accepted calls have used up the day's fights, so this one is refused. Had the
        // earlier refusals counted, the call before it would already have failed.
        ann.Refused("GetCoinFightPrize", 1, 1, Full, 1, 0);
        Server.Skip(TimeSpan.FromDays(1));
        Assert.Equal(2, ann.Call<Hashtable>("GetCoinFightInfo")["fight_num"]);
    }
}
