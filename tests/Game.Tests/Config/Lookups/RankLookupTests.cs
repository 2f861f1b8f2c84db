/*
 * Checks the lookups that turn a player's points into ranks, steps, chests and honours, and the
 * clock into seasons. The constructor loads small tables with gaps and malformed rows, and the
 * tests ask at the edges of ranges. Where two lookups differ in what they do with a missing row,
 * both are asked side by side.
 */
namespace Keepfall.Game.Tests;

public class RankLookupTests : LookupTest
{
    public RankLookupTests()
    {
        // With warprogress at 100, a season pass of 3 levels needs 300 medals.
        Parameters(("pipei_yinji", "5,20,50"), ("mingrentang_start_time", "1"), ("fenbang_mingrentang", "9"),
            ("new_or_old_rank_info", "2031-01-01"), ("warprogress", "100"));
        Tables(
            ("duanweitb", "[{'id':1,'weiwang':'0~100'},{'id':6,'weiwang':'100~200'},{'id':12,'weiwang':'200~300'}]"),
            ("duanweiunlock", """
                [{'weiwang':0,'jiewei':1,'castlecom':'7500'},{'weiwang':10},{'weiwang':20,'castlecom':'7500','skillids':'8001'},{'weiwang':30,'jiewei':2,'castlecom':'8001'},{'weiwang':40}]
                """),
            ("box_config", "[{'id':31,'BoxNum':3,'jiewei':1},{'id':39,'BoxNum':3,'jiewei':9}]"),
            ("leitai_conf", "[{'id':4,'weiwang':'100'},{'id':5,'weiwang':'0~700'}]"),
            ("season", """
                [{'id':3,'name':'S3赛季','season_start':'2031-01-01','season_end':'2031-03-31 23:59:59'},{'id':4,'name':'S14赛季','season_start':'2031-04-01','season_end':'2031-06-30 23:59:59'}]
                """),
            ("war_order_time", "[{'id':2,'season_start':'2031-01-01','season_end':'2031-06-30'}]"),
            ("warmakeaward_config", "[{'id':1,'season':1,'level':3},{'id':2,'season':2,'level':3},{'id':3,'season':2,'level':2}]"));
        User(("weiwang", 0));
    }

    [Fact]
    public void Ranks_begin_with_their_first_point()
    {
        // A range holds its first number and not its last: 99 belongs to 0~100, 100 to the next.
        // At 300 no range fits; GetDuanWei falls back to 1, while GetDuanWeiConfig gives null.
        Assert.Equal([1, 1, 6, 12, 1], new[] { 0, 99, 100, 299, 300 }.Select(GamePara.GetDuanWei));
        Assert.Null(GamePara.GetDuanWeiConfig(300));
        Assert.Equal([1, 2, 3], new[] { 99, 100, 200 }.Select(GamePara.GetRankLevel));
        // The row with '100' has no second bound and is passed over, so 100 points find zone 5.
        // Three or two times -1 means no zone.
        Assert.Equal([(-1, -1, -1), (5, 0, 700)], new[] { 700, 100 }.Select(GamePara.GetCanJoinArenaZoneData));
        Assert.Equal([(0, 700), (-1, -1), (-1, -1)], new[] { 5, 4, 9 }.Select(GamePara.GetCurrentArenaZoneData));
    }

    [Fact]
    public void Steps_within_a_rank_are_counted()
    {
        // Rows without jiewei are steps of the rank before them. The first rank has steps at 0, 10
        // and 20, so 25 points are step 3 of 3; the second begins at 30, and 35 is step 1 of 2.
        Assert.Equal([[1, 3], [3, 3], [1, 2], [2, 2]], new[] { 5, 25, 35, 45 }.Select(GamePara.GetStarts));
        // Below the first row this variant still answers with it, while the one ending in 2 gives
        // null.
        Assert.Equal([0, 20], Ids(new[] { -5, 25 }.Select(GamePara.GetDuanWeiUnLockConfig), "weiwang"));
        Assert.Null(GamePara.GetDuanWeiUnLockConfig2(-5));
        // The second variant takes 0 as a row without jiewei and finds 10. The first one treats 0
        // as unknown, logs it and returns null.
        Assert.Equal((30, 10), (GamePara.GetDuanWeiUnLockConfigByJieWei(2)!["weiwang"], GamePara.GetDuanWeiUnLockConfigByJieWei2(0)!["weiwang"]));
        Assert.Empty(Errors);
        Assert.Null(GamePara.GetDuanWeiUnLockConfigByJieWei(0));
        Assert.Equal(["不存在的阶位:0"], Errors);
        // 7500 is also in the row for 0 points, yet 20 is expected. 8001 is a skill in row 20 and
        // a castle part in row 30.
        Assert.Equal([20, 20], Ids(new[] { 7500, 8001 }.Select(GamePara.GetDuanweiUnlockItemData)!, "weiwang"));
        Assert.Null(GamePara.GetDuanweiUnlockItemData(1));
    }

    [Fact]
    public void Chests_and_honours()
    {
        Assert.Equal(31, GamePara.GetCurrentDanBoxToolId(3));
        User(("weiwang", 250));
        // 250 points are rank 12, which leads to the chest with jiewei 9.
        Assert.Equal(39, GamePara.GetCurrentDanBoxToolId(3));
        Assert.Equal(0, GamePara.GetCurrentDanBoxToolId(7));
        Assert.Equal(["宝箱数据有问题 宝箱id：7 当前段位：9"], Errors);
        // Honours are thresholds: 25 has reached 20 but not 50, and 4 is below the lowest, 5.
        Assert.Equal("20", GamePara.GetMatchSeasonHonor(25)!["honor_king_count"]);
        Assert.Null(GamePara.GetMatchSeasonHonor(4));
    }

    /// <summary>
    /// The season number is read from the name, so S14赛季 gives 14 although its id is 4. In August
    /// no season runs and both numbers fall back to 1.
    /// </summary>
    [Theory]
    [InlineData("2031-03-31 12:00", 3, 2, 3, true)]
    [InlineData("2031-05-01", 14, 2, 3, true)]
    [InlineData("2031-08-01", 1, 1, 3, false)]
    public void Seasons_follow_the_servers_clock(string time, int season, int pass, int levels, bool hasFame)
    {
        At(time);
        // The medal count is stored, not computed on reading, so it must be flushed after the
        // clock is set. Season 2 lists level 3 before 2, and the highest counts.
        GamePara.FlushMissionWarMedal();
        Assert.Equal((season, pass, levels * 100, hasFame),
            (GamePara.GetCurrentSeasonNum(), GamePara.GetCurrentWarMakeSeasonNum(), GamePara.missionWarMedalMaxCount, GamePara.HalloOfFameIsStart()));
        // A season of -1 means the present one; the ids in this table are chosen to equal the
        // pass.
        Assert.Equal(pass, GamePara.GetWarAwardConfig(3, -1)!["id"]);
        Assert.Equal(season == 14 ? [3] : [], Ids(GamePara.GetSeasonDataOldAll()));
        User(("createtime", new DateTime(2031, 1, 1)));
        // An account created on the very date of new_or_old_rank_info gets the 9 of
        // fenbang_mingrentang, not the 1 of mingrentang_start_time.
        Assert.Equal(9, GamePara.GetHalloOfFameStartSeason());
        Assert.Equal(0, GamePara.GetWarAwardMaxLevelBySeason(7));
    }
}
