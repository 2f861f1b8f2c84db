/*
 * Checks the ranking lists that RankingDataCenter keeps for the screens. A test plants a
 * GetNewRankInfo answer, awaits Renew or LoadNext, and reads CurrentList. One test covers how the
 * player's own entry is moved to fit the present points, the other how a list is loaded page by
 * page. The centre works on the ranking in Current, so that has to be chosen before a load when
 * another one is meant.
 */
using System.Collections;
using static Keepfall.Game.Tests.ServerData;

namespace Keepfall.Game.Tests;

public sealed class RankingDataTests : PlayerTest
{
    const int Wins = 2;

    public RankingDataTests() => LogIn();

    /// <summary>The list is a minute old and has the player at 700 points.</summary>
    [Theory]
    [InlineData(850, 3, "1000 900 850 800")]
    [InlineData(800, 3, "1000 900 800 800")]
    [InlineData(2000, 1, "2000 1000 900 800")]
    [InlineData(99, 0, "1000 900 800")]
    public void The_own_place_follows_from_the_present_points(int points, int place, string scores)
    {
        // The others have 1000, 900 and 800 points. With 850 the player comes third, and with 800
        // also third, ahead of the equal rival. 2000 puts the player first. With 99 the own entry
        // leaves the list and its place is 0.
        Answer("GetNewRankInfo", Row(
            ("user_rank", Row(("memberid", Player.userId), ("rank", 4), ("score", 700))),
            ("all_rank", Rows(Entry(1, 1000), Entry(2, 900), Entry(3, 800), Row(("memberid", Player.userId), ("rank", 4), ("score", 700))))));
        Player.GetUser()["weiwang"] = points;
        Await(RankingDataCenter.Renew());
        var list = RankingDataCenter.CurrentList;
        Assert.Equal((place, points), (list.SelfRankInfo!["rank"], list.SelfRankInfo["score"]));
        Assert.Equal(scores, list.RankingInfos.Select(static entry => entry["score"]).Join(' '));
        // The places must run from 1 without gaps or doubles after the move, although the answer
        // had the player at 4.
        Assert.Equal(Enumerable.Range(1, list.RankingInfos.Count), list.RankingInfos.Select(static entry => entry.GetVal("rank", 0)));
    }

    [Fact]
    public void A_ranking_grows_by_pages_and_is_renewed_as_far_as_it_was_loaded()
    {
        RankingDataCenter.Current = RankingDataCenter.OpenPlates().SelectMany(static plate => plate.Rankings)
            .First(static ranking => ranking.RankingId == Wins);
        // The two middle numbers are the first and last places asked for: 1 to 20, then 21 to 40.
        // Renewing afterwards asks for 1 to 40 in one call, so the list does not shrink to its
        // first page. Only 33 entries come back for those 40 places, which shows that the ranking
        // ends there.
        Load(RankingDataCenter.Renew, "2 1 20 2", 20);
        Load(RankingDataCenter.LoadNext, "2 21 40 2", 20);
        Load(RankingDataCenter.Renew, "2 1 40 2", 33);
        Assert.Equal((33, false), (RankingDataCenter.CurrentList.RankingInfos.Count, RankingDataCenter.CurrentList.HasMore));

        void Load(Func<QelRequest> load, string asked, int answered)
        {
            // The answer starts at place 1 whatever was asked, so only the list after the last
            // renewal is compared.
            Answer("GetNewRankInfo", Row(("all_rank", Rows([.. Enumerable.Range(1, answered).Select(static rank => Entry(rank, 100))]))));
            Await(load());
            Assert.Equal(asked, Arguments["GetNewRankInfo"]);
        }
    }

    static Hashtable Entry(int rank, int score) => Row(("memberid", 9000 + rank), ("rank", rank), ("score", score));
}
