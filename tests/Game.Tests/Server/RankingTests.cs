/*
 * Checks the ranking calls of the server, from the pages of a ranking to the end of a season and
 * the likes for its best three. Each test logs players in through PlayerWith, which sets their
 * points directly in the Standing record, and then reads lists through the same calls that a
 * client makes. Time only moves when a test skips it, so a test decides whether a list is still
 * the old one or has been made anew. Rows is the shared way to a page of GetNewRankInfo.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class RankingTests : ServerTest
{
    /// <summary>
    /// The first three choose the ranking and the last two the filter, so a 1 means something
    /// different in each argument of GetNewRankInfo.
    /// </summary>
    const int Everybody = 1, Wins = 2, GuildExperience = 5, People = 1, All = 2;

    TestPlayer PlayerWith(int points)
    {
        var player = LogIn();
        player.Call("GetUserData");
        player.Edit(player => player.Get<Standing>().AddPoints(points));
        return player;
    }

    [Fact]
    public void Pages_are_of_one_list_until_the_minute_is_over()
    {
        // Without a kept list, bob would rise from 1400 to 5400 points and ann fall from 1500 to
        // 500 between the two pages, so somebody from the first page could turn up again on the
        // second.
        var (ann, bob) = (PlayerWith(1500), PlayerWith(1400));
        var first = Page(ann, 1, 20);
        ann.Edit(static player => player.Get<Standing>().AddPoints(-1000));
        bob.Edit(static player => player.Get<Standing>().AddPoints(4000));
        Assert.Empty(first.Intersect(Page(bob, 21, 40)));
        // A first place below 1 counts as 1, so -5 to 20 gives the same twenty rows.
        Assert.Equal(first, Page(bob, -5, 20));
        // After a minute the list is made anew, and bob leads it with his 5400 points.
        Server.Skip(TimeSpan.FromMinutes(1));
        Assert.True(Page(bob, 1, 20).IndexOf(bob.Id) == 0);
        Assert.InRange(Page(bob, 1, 5_000_000).Count, 150, 200);

        static List<int> Page(TestPlayer player, int first, int last) =>
            [.. Rows(player, Everybody, first, last, All).Select(static row => row.GetVal("memberid", 0))];
    }

    [Fact]
    public void The_filter_leaves_out_residents_and_their_guilds()
    {
        var ann = PlayerWith(500);
        ann.Edit(static player => player.Realm.Scores.Set(Scores.Wins, player, 12));
        ann.Edit(static player => Guild.Found(player, "垒石公国", 1, Admission.AtOnce, "").Raise(GuildGoal.Members, 10));
        // Position 3 is taken and 7 refused. The row read below still shows the place that 3
        // stands for, so a refusal changes nothing.
        ann.Call("ChangeUserPosition", 3);
        ann.Refused("ChangeUserPosition", 7);
        foreach (var ranking in (int[])[Everybody, Wins]) Assert.Equal([ann.Id], Rows(ann, ranking, 1, 20, People).Select(static row => row["memberid"]));
        Assert.Equal("枫叶谷", Rows(ann, Wins, 1, 20, People)[0]["position"]);
        Assert.Equal("垒石公国", Assert.Single(Rows(ann, GuildExperience, 1, 20, People))["name"]);
        // Only ann has founded a guild here, so the other rows are guilds of residents, which the
        // filter People hides.
        Assert.True(Rows(ann, GuildExperience, 1, 20, All).Count > 5);
    }

    [Fact]
    public void The_ranking_list_numbers_everybody_and_cuts_long_pages()
    {
        var (ann, low) = (PlayerWith(5000), PlayerWith(0));
        var answer = low.Call<Hashtable>("GetRankInfos", 1, int.MaxValue);
        // The huge last place is cut to a page of 50 and doesn't overflow.
        Assert.Equal((50, ann.Id), (answer.GetValList<Hashtable>("all")!.Count, answer.GetValList<Hashtable>("all")![0]["userid"]));
        // There are 200 residents and two players, so 202 is the lowest rank there can be.
        // Somebody with no points may share them with residents, hence a range.
        Assert.InRange(answer.GetVal<Hashtable>("user").GetVal("rank", 0), 190, 202);
        // Unlike GetNewRankInfo, this call refuses a first place below 1.
        low.Refused("GetRankInfos", 0, 10);
        Assert.Null(low.Call<Hashtable>("GetUnionRankInfos", 1, 10)["user"]);
    }

    [Fact]
    public void All_get_their_places_from_one_list_whoever_comes_back_first()
    {
        // By points the order is idle, ann, bob. Idle has no duel in the season, so he gets rank 0
        // and no reward, but he still holds the first place: ann comes second and bob third.
        var (ann, bob, idle) = (PlayerWith(5000), PlayerWith(4900), PlayerWith(6000));
        foreach (var player in (TestPlayer[])[ann, bob]) player.Edit(static player => player.Get<SeasonHistory>().Count(100005, won: true));
        Server.Skip(TimeSpan.FromDays(200));
        // Bob's own turn takes points away from him, and ann's duels of the new season give her some.
        Assert.Equal((3, true), Turn(bob));
        // Ann falls to 4100, below bob's 4900. She still comes second, because the places were
        // settled before her turn.
        ann.Edit(static player => player.Get<Standing>().AddPoints(-900));
        Assert.Equal((2, true), Turn(ann));
        Assert.Equal((0, false), Turn(idle));

        static (int, bool) Turn(TestPlayer player)
        {
            var turn = player.Call<Hashtable>("SeasonIsUpload");
            return (turn.GetVal("rank", 0), player.Count(5005) > 0);
        }
    }

    [Fact]
    public void The_best_three_of_the_last_season_take_one_like_from_each_player()
    {
        var (ann, bob) = (PlayerWith(5000), PlayerWith(0));
        Server.Skip(TimeSpan.FromDays(200));
        // The season before the one at that date is the one just ended. The calls below refuse the
        // season before it and the one after it.
        var season = Seasons.At("season", new(2027, 7, 25, 0, 0, 0, default)) - 1;
        var gems = bob.Count(ItemId.Gem);
        bob.Call("GiveRankLikes", season, 1);
        bob.Refused("GiveRankLikes", season, 1);
        foreach (var place in (int[])[0, 4]) bob.Refused("GiveRankLikes", season, place);
        bob.Refused("GiveRankLikes", season - 1, 1);
        bob.Refused("GetRankMembersInfo", season + 1);
        ann.Call("GiveRankLikes", season, 1);
        var answer = bob.Call<Hashtable>("GetRankMembersInfo", season);
        var best = answer.GetValList<Hashtable>("rank_info")![0];
        // The count is 2, one like each from bob and ann, so bob's refused second like left no
        // trace.
        Assert.Equal((ann.Id, 5000, 2, "1"), (best["userid"], best["rank_score"], best["add_check_num"], answer["check_info"]));
        Assert.True(bob.Count(ItemId.Gem) >= gems + 50);
    }

    /// <summary>
    /// Both ends of the page are inclusive and places start at 1, so 1 to 20 gives up to twenty
    /// rows, with place 1 at index 0.
    /// </summary>
    static List<Hashtable> Rows(TestPlayer player, int ranking, int first, int last, int filter) =>
        player.Call<Hashtable>("GetNewRankInfo", ranking, first, last, filter).GetValList<Hashtable>("all_rank")!;
}
