/*
 * Checks which tutorial guides the server regards as finished, both those a client reports and
 * those that follow from what the player has done. Reported guides must survive a restart, so one
 * test restarts the server and reads them again. The others change the player's state directly and
 * look at the `guide` text in `GetUserData`, which joins the numbers with bars.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class GuideCallTests : ServerTest
{
    protected override bool Tutorial => true;

    /// <summary>
    /// The answer is sorted and free of repeats: 24, 9, 24 becomes `9|24`. The login as `player1`
    /// finds ann's guides again, as that is the account `LogIn` gave her without a name.
    /// </summary>
    [Fact]
    public void Finished_guides_are_kept_once_and_unknown_ones_refused()
    {
        var ann = LogIn();
        Assert.Equal("", GuidesOf(ann));
        ann.Call("SetGuide", 24);
        ann.Call("SetGuide", 9);
        ann.Call("SetGuide", 24);
        foreach (var unknown in new[] { -1, 3, 999 }) ann.Refused("SetGuide", unknown);
        ann.Call("SetDbcGuide", 950_001);
        // The accepted number has six digits; a negative one, zero, five digits and seven digits
        // are refused.
        foreach (var malformed in new[] { -950_001, 0, 99_999, 1_000_000 }) ann.Refused("SetDbcGuide", malformed);
        Restart();
        Assert.Equal("9|24", GuidesOf(LogIn("player1")));
        Assert.Equal(950_001, Server.Transact(realm => realm.GetPlayer(ann.Id).Get<Guides>().LastReached));
    }

    /// <summary>
    /// Deeds are written straight into the player's state. Wins and losses both count as duels. A
    /// deed without a matching case would change nothing, and the comparison would then fail.
    /// </summary>
    [Theory]
    [InlineData("a duel", "0|1|13")]
    [InlineData("three duels", "0|1|13|98")]
    [InlineData("a second hero", "31")]
    [InlineData("a level of the castle challenge", "21")]
    [InlineData("a coin fight", "18")]
    [InlineData("stamina bought", "32")]
    public void Nobody_is_taught_what_he_has_done_already(string deed, string guides)
    {
        var ann = LogIn();
        Server.Transact(realm =>
        {
            var player = realm.GetPlayer(ann.Id);
            switch (deed)
            {
                case "a duel": player.Get<Standing>().Losses++; break;
                case "three duels": player.Get<Standing>().Wins += 3; break;
                case "a second hero": player.Get<Heroes>().TryAdd(Heroes.All[0]); break;
                case "a level of the castle challenge": player.Get<CastleChallenge>().Stars[2] = 1; break;
                case "a coin fight": player.Get<CoinChallenge>().Finish(1, 0, swept: false, 60); break;
                case "stamina bought":
                    // The purchase is paid in gems, so they have to be granted first.
                    player.Inventory.Grant(ItemId.Gem, 1000);
                    player.Get<ExploreStamina>().Buy();
                    break;
            }
        });
        Assert.Equal(guides, GuidesOf(ann));
    }

    static object? GuidesOf(TestPlayer player) => player.Call<Hashtable>("GetUserData")["guide"];
}
