/*
 * Tests the castle challenge, in which the client fights alone and reports the result with
 * CastlePveEndFight. The server checks each report against the level, the deck, the clock and
 * earlier runs before it pays. Finish sends a plausible report with a new run number and moves the
 * clock on, so that the next one is accepted too. Tests that need a later level write its
 * predecessor's stars straight into the player's record.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class CastleChallengeCallTests : ServerTest
{
    const string Deck = "7007|7013";
    const int Endless = 101, BeforeEndless = 9, FireRain = 99001;

    /// <summary>
    /// The number of the last reported run. Each report needs a new one, since a repeated number
    /// counts as the same report sent again.
    /// </summary>
    int runs;

    [Fact]
    public void A_first_win_pays_the_reward_and_later_ones_a_share_of_coins_and_castle_experience()
    {
        var ann = LogIn();
        Assert.Equal("150,20", Prize(Finish(ann, 1, 2)));
        // Later wins pay three tenths: 150 * 0.3 = 45 coins and 20 * 0.3 = 6 experience. A result
        // of 0 is a defeat and pays nothing.
        Assert.Equal("45,6", Prize(Finish(ann, 1, 1)));
        Assert.Equal("", Prize(Finish(ann, 1, 0)));
        var info = ann.Call<Hashtable>("GetUserCastlePveinfo");
        Assert.Equal((2, 1, 6), (info["progress"], info["level"], info["tili"]));
        // The later win with one star does not lower the best result of two.
        Assert.Equal(2, Assert.Single(info.GetValList<Hashtable>("guanqia")!)["stars"]);
        Assert.Equal(2, ann.Read(static player => player.Realm.Scores.Of(Scores.CastleChallenge, player)));

        static string Prize(Hashtable answer) => answer.GetVal<Hashtable>("prize") is { } prize ? $"{prize["coin"]},{prize["castle_exp"]}" : "";
    }

    [Theory]
    [InlineData("unknown", 99, 1, Deck, 200)]
    [InlineData("locked", 2, 1, Deck, 200)]
    [InlineData("a sign", 200, 1, Deck, 200)]
    [InlineData("four stars", 1, 4, Deck, 200)]
    [InlineData("no stars at all", 1, -1, Deck, 200)]
    [InlineData("a part that isn't for the mode", 1, 1, "7007|7000", 200)]
    [InlineData("somebody else's part", 1, 1, "7007|7111", 200)]
    [InlineData("nine parts", 1, 1, "7007|7007|7007|7007|7007|7007|7007|7007|7007", 200)]
    [InlineData("no parts at all", 1, 1, "a,b", 200)]
    [InlineData("won before the last monster came", 1, 1, Deck, 60)]
    [InlineData("longer than the time since the last fight", 1, 1, Deck, 2000)]
    [InlineData("locked endless level", Endless, 10, Deck, 200)]
    public void An_impossible_result_is_refused_and_changes_nothing(string _, int level, int stars, string deck, float seconds)
    {
        // The first parameter only names the case in the test's output.
        var ann = LogIn();
        // The defeat sets the time of the last fight without opening level 2. With the 200 seconds
        // that Finish skips and 100 more, 300 have passed: enough for a fight of 200 seconds, but
        // not for one of 2000.
        Finish(ann, 1, 0);
        Server.Skip(TimeSpan.FromSeconds(100));
        var before = ann.Read(static player => HashtableTool.ToCompactJson(player.Get<CastleChallenge>().Stars));
        ann.Refused("CastlePveEndFight", level, stars, deck, seconds, ++runs);
        Assert.Equal(before, ann.Read(static player => HashtableTool.ToCompactJson(player.Get<CastleChallenge>().Stars)));
    }

    [Fact]
    public void A_result_that_is_sent_again_counts_once()
    {
        var ann = LogIn();
        // A star on level 3 opens level 4.
        ann.Edit(static player => player.Get<CastleChallenge>().Stars[3] = 1);
        var first = ann.Call<Hashtable>("CastlePveEndFight", 4, 3, Deck, 300f, 77);
        var coins = ann.Count(ItemId.Coin);
        var again = ann.Call<Hashtable>("CastlePveEndFight", 4, 3, Deck, 300f, 77);
        Assert.Equal(HashtableTool.ToCompactJson(first), HashtableTool.ToCompactJson(again));
        // The coins were counted after the first report, so a second payment would show. Energy
        // fell by one, from 6 to 5, and not by two.
        Assert.Equal((coins, 5), (ann.Count(ItemId.Coin), ann.Call<Hashtable>("CheckTiliBack")["tili"]));
    }

    [Fact]
    public void Wins_cost_energy_which_comes_back_by_the_clock()
    {
        var ann = LogIn();
        ann.Edit(static player => player.Get<CastleChallenge>().Stars[3] = 1);
        for (var i = 0; i < 6; i++) Finish(ann, 4, 1);
        // Six fights moved the clock on by 1200 seconds. Going back 1000 leaves 200 since the
        // first win, so that energy regained meanwhile does not hide the cost of six.
        Server.Skip(TimeSpan.FromSeconds(-5 * 200));
        ann.Edit(static player => Assert.Equal(0, player.Get<CastleChallenge>().Energy));
    }

    [Fact]
    public void A_round_ends_with_its_third_box_and_surplus_stars_go_along()
    {
        var ann = LogIn();
        ann.Edit(static player =>
        {
            // Three levels with 3 stars and one with 2 make 11.
            for (var id = 1; id <= 3; id++) player.Get<CastleChallenge>().Stars[id] = 3;
            player.Get<CastleChallenge>().Stars[4] = 2;
        });
        ann.Refused("GetCastlePveBoxPrize", 4, 0);
        Assert.NotEmpty(ann.Call<Hashtable>("GetCastlePveBoxPrize", 1, 0));
        ann.Refused("GetCastlePveBoxPrize", 1, 0);
        // The boxes may be taken in any order; the round ends when the last of the three is gone.
        ann.Call("GetCastlePveBoxPrize", 3, 0);
        ann.Call("GetCastlePveBoxPrize", 2, 0);
        var info = ann.Call<Hashtable>("GetUserCastlePveinfo");
        // The round used up 9 of the 11 stars, so the second one starts with 2 and no boxes taken.
        Assert.Equal((2, 2, ""), (info["level"], info["progress"], info["boxs"]));
        // The first box is open to claims again, but 2 stars are too few for it.
        ann.Refused("GetCastlePveBoxPrize", 1, 0);
    }

    [Fact]
    public void A_special_card_is_refused_at_none_and_bought_for_gems()
    {
        var ann = LogIn();
        ann.Call("CheckPveUseSkills", FireRain);
        // A new player has one such card, and the call before used it up.
        ann.Refused("CheckPveUseSkills", FireRain);
        ann.Call("BuyPveSkills", FireRain);
        Assert.Equal(80, ann.Count(ItemId.Gem));
        ann.Call("CheckPveUseSkills", FireRain);
        // Only special cards are for sale here, and 20010 is not one of them.
        ann.Refused("BuyPveSkills", 20010);
    }

    [Fact]
    public void Endless_scores_rank_among_residents_and_impossible_ones_are_refused()
    {
        var (ann, bob) = (LogIn(), LogIn());
        ann.Edit(static player => player.Get<CastleChallenge>().Stars[BeforeEndless] = 1);
        ann.Refused("CastlePveEndFight", Endless, 100_000, Deck, 300f, ++runs);
        // Nothing was reported before, so the clock alone allows any time.
        ann.Refused("CastlePveEndFight", Endless, 1_000_000, Deck, 1e6f, ++runs);
        // Even a long fight does not make the highest int a possible score.
        ann.Refused("CastlePveEndFight", Endless, int.MaxValue, Deck, 14_400f, ++runs);
        Finish(ann, Endless, 700);
        // A lower score afterwards must leave the best one, 700, in the ranking.
        Finish(ann, Endless, 500);
        var ranking = ann.Call<Hashtable>("GetCastlePveRank", Endless, 1, 200);
        var rows = ranking.GetValList<Hashtable>("all")!;
        var own = ranking.GetVal<Hashtable>("user")!;
        Assert.Equal(700, own["score"]);
        // Ranks start at 1 and rows at 0. For Bob, who has no score, the rank is 0.
        Assert.Equal(700, rows[(int)own["rank"]! - 1]["score"]);
        // The sort is stable, so equal scores keep their order and the names match only if the
        // rows came sorted.
        Assert.Equal(rows.OrderByDescending(static row => row["score"]).Select(static row => row["name"]), rows.Select(static row => row["name"]));
        // Every row but Ann's belongs to a resident.
        Assert.Equal(rows.Count - 1, rows.Count(static row => row.GetVal("name", "").StartsWith(ResidentMark.Prefix, StringComparison.Ordinal)));
        Assert.Equal(0, bob.Call<Hashtable>("GetCastlePveRank", Endless, 1, 100).GetVal<Hashtable>("user")!["rank"]);
    }

    /// <summary>Reports a fight of 300 seconds, after which some time has passed.</summary>
    Hashtable Finish(TestPlayer player, int level, int result)
    {
        var answer = player.Call<Hashtable>("CastlePveEndFight", level, result, Deck, 300f, ++runs);
        Server.Skip(TimeSpan.FromSeconds(200));
        return answer;
    }
}
