/*
 * Checks how the client keeps guild, mail, frame, hall of fame and comment data, and when the red
 * dots for them light up. Each test scripts the server's answers through Answer or Answers, or
 * fills the account itself, then calls Player and waits with Await or RunUntil. It then reads the
 * client's state through Dot and the getters, and what was sent through Arguments and Server.Came.
 */
using Keepfall.LocalServer;
using static Keepfall.Game.RedPointModuleType;
using static Keepfall.Game.Tests.ServerData;

namespace Keepfall.Game.Tests;

public class SocialDataTests : PlayerTest
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so each one starts from its own login.
    /// </summary>
    public SocialDataTests() => LogIn();

    [Fact]
    public void A_leader_refuses_one_applicant_and_then_all()
    {
        Answer("CreateUnion", Row(("id", 9), ("level", 1), ("members", Rows(Row(("id", Player.userId), ("position", 0))))));
        Answer("GetAllApplyers", Rows(Row(("userid", 20)), Row(("userid", 21)), Row(("userid", 22))));
        Answer("GetGuildAchieve", Row(("user", "1"), ("guild_achieve", Rows(Row(("achieve_id", 1), ("status", 1))))));
        Answer("RefuseNewJoinApply", null);
        Player.CreateUnion("晨风", 1, 1, 0, "");
        RunUntil(Player.GetIsJoinUnion);
        Assert.Equal((true, false, false), (Dot(公国成员加入红点), Dot(未加入公国红点), Dot(公国成就红点)));
        Player.RefuseUnionApply(21);
        // The second refusal must wait until 21 is gone from the client's list, because it sends
        // the ids that the list still holds.
        RunUntil(() => Player.GetUnionApplyData()!.Count == 2);
        Player.RefuseAllUnionApply();
        RunUntil(() => !Dot(公国成员加入红点));
        Assert.Equal("[20,22]", Arguments["RefuseNewJoinApply"]);
    }

    [Fact]
    public void The_guilds_chain_ends_at_its_first_failure_and_completes_with_that_code()
    {
        // The second call has no scripted failure and the third is refused with code 4, so three
        // calls arrive and the callback for a completed chain must not run.
        Answer("GetUnionFormation", Row(("id", 9)));
        Answers["GetGuildAchieve"] = (4, "no");
        var request = Player.FlushAllUnionFormation(() => Assert.Fail("the chain went on"));
        Await(request);
        Assert.Equal((4, "GetUnionFormation EnterClanWar GetGuildAchieve"), (request.code, Server.Came.Join(' ')));
    }

    [Fact]
    public void A_full_mailbox_comes_whole_in_several_answers()
    {
        Account.Edit(static player =>
        {
            // 200 letters of 300 characters are too much for one answer, which forces the split
            // that the count below looks for.
            for (var i = 0; i < 200; i++) player.Get<Letters>().Send(new("公告", $"{i}", new('长', 300)));
        });
        List<MailData> mails = [];
        Await(Player.GetAllMail(1, 200, got => mails = got));
        // The newest letter comes first, so the titles run from 199 down to 0 across the borders
        // between answers.
        Assert.Equal(Enumerable.Range(0, 200).Reverse(), mails.Select(static mail => int.Parse(mail.title)));
        Assert.InRange(Server.Came.Count, 2, 10);
    }

    [Fact]
    public void Only_a_frame_that_is_new_gets_a_dot()
    {
        Player.AddFrameRedPoint([4001]);
        Assert.False(Dot(个人详情头像框红点));
        // 4001 above lit nothing, so the dot comes from 4002; naming it twice does no harm.
        Player.AddFrameRedPoint([4002, 4002]);
        Assert.True(Dot(个人详情头像框红点) && ZUserData.GetFrameRedPoint(4002));
        ZUserData.ClearFrameRedPoint();
        Assert.False(Dot(个人详情头像框红点));
    }

    [Fact]
    public void The_hall_of_fame_asks_for_likes_of_the_last_season_only()
    {
        AtHour(0);
        Player.GetUser()["createtime"] = new DateTime(2026, 1, 1);
        var last = GamePara.GetCurrentSeasonNum() - 1;
        // Rank 2 is given first but read back at index 1 below, so the rows are put in order of
        // rank. Its likes go from 4 to 5.
        Player.SetHallofFameData(last, Row(("check_info", "1"), ("rank_info", Rows(Row(("rank_id", 2), ("add_check_num", 4)), Row(("rank_id", 1))))));
        Assert.True(Dot(排行榜红点));
        Answer("GiveRankLikes", null);
        Await(Player.GiveRankLikes(last, 2));
        // Loading an older season afterwards must not light the dot again.
        Await(Player.RequestHallofFameData(last - 1));
        Assert.Equal((false, 5), (Dot(排行榜红点), Player.GetHallOfFameData()![last][1]["add_check_num"]));
    }

    [Theory]
    [InlineData(9, 1)]
    [InlineData(11, 2)]
    public void A_comment_summary_lasts_ten_minutes_of_server_time(int minutes, int calls)
    {
        AtHour(0);
        Answer("GetSkillBasePinglunDianzan", Row(("likes", 3)));
        Await(Player.GetSkillPingLun(20010));
        // The division by 60d keeps the fraction: 9 minutes become 0.15 hours, where whole numbers
        // would give 0.
        AtHour(minutes / 60d);
        Await(Player.GetSkillPingLun(20010));
        Assert.Equal(calls, Server.Came.Count);
    }
}
