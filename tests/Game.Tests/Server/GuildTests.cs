/*
 * Checks guilds on the local server: founding, ranks, applications, chat, gifts of skill
 * fragments, achievements and the residents who fill the ranks. `Founder` equips a player through
 * `Ready` and founds a guild, other players join by its number from `GuildOf`, and the tests then
 * compare answers, refusals and pushes. Time passes only through `Server.Skip`, which brings on
 * waiting periods, residents' decisions and expiry. Positions are numbers throughout: 0 leads, 1
 * is an officer and 2 a plain member.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class GuildTests : ServerTest
{
    /// <summary>
    /// Numbers of guilds run by residents, named for how they treat a player who wants to join.
    /// </summary>
    const int Open = 1, Reviewed = 2, Closed = 3, Full = 5;

    /// <summary>
    /// One table of calls serves twice: officer and member must be refused every row, and later the
    /// leader must succeed with the rows that still apply.
    /// </summary>
    [Fact]
    public void Leader_officer_and_member_can_do_exactly_what_is_theirs()
    {
        var (leader, officer, member, other) = (Founder("垒石公国"), LogIn(), LogIn(), LogIn());
        foreach (var player in new[] { officer, member, other }) player.Call("ApplyJoinUnion", GuildOf(leader));
        leader.Call("SetPositon", officer.Id, 1);
        Assert.Equal((officer.Id, 1), (PushOf(member, "SetGuildPosition")["memberid"], PushOf(member, "SetGuildPosition")["position"]));

        (string Call, object[] Arguments)[] leaders =
        [
            ("ChangeUnionIcon", [3]), ("ChangeCheckMethod", [1]), ("ChangeNotice", ["一起守城"]), ("ChangeUnionName", ["高墙公国"]),
            ("SetPositon", [other.Id, 1]), ("SetPositon", [other.Id, 2]), ("DeleteMember", [officer.Id]),
        ];
        foreach (var (call, arguments) in leaders)
        {
            officer.Refused(call, arguments);
            Assert.Equal("您的权限不足！", member.Refused(call, arguments));
        }
        Assert.Equal("您的权限不足！", member.Refused("DeleteMember", other.Id));
        Assert.Equal("您的权限不足！", officer.Refused("DeleteMember", leader.Id));
        // An officer may remove a plain member, but not the leader, as the line before shows. The
        // removed player is told once and has no guild from then on.
        officer.Call("DeleteMember", other.Id);
        Assert.Single(other.Pushes, static push => push.Method == "KickMessage");
        Assert.Null(other.Call("GetUnionFormation"));

        // The leader can't walk out while others remain; a founder who is alone can, as a later
        // test shows.
        leader.Refused("Exit");
        foreach (var position in new[] { -1, 3 }) leader.Refused("SetPositon", member.Id, position);
        // Rows aimed at `other` are left out, because the officer has already removed that player.
        // The row that removes the officer does run.
        foreach (var (call, arguments) in leaders.Where(each => !each.Arguments[0].Equals(other.Id))) leader.Call(call, arguments);
        Assert.Equal(("高墙公国", "3", "一起守城", 1), Look(leader));
        // Giving position 0 to someone hands over the lead: the old leader loses the right to
        // change the notice and the new one has it.
        leader.Call("SetPositon", member.Id, 0);
        Assert.Equal("您的权限不足！", leader.Refused("ChangeNotice", "我还在"));
        member.Call("ChangeNotice", "换我来");

        static (object?, object?, object?, object?) Look(TestPlayer player) =>
            player.Call<Hashtable>("GetUnionFormation") is var guild ? (guild["name"], guild["icon"], guild["declaration"], guild["agree_type"]) : default;
    }

    /// <summary>
    /// With admission 1 an application waits for approval, and a second one to the same guild is
    /// refused. Joining another guild withdraws it, so the leader can no longer agree to bob's.
    /// </summary>
    [Fact]
    public void An_application_waits_for_an_officer_and_ends_with_joining_elsewhere()
    {
        var (leader, ann, bob) = (Founder("垒石公国", admission: 1), LogIn("ann"), LogIn("bob"));
        foreach (var player in new[] { ann, bob }) player.Call("ApplyJoinUnion", GuildOf(leader));
        ann.Refused("ApplyJoinUnion", GuildOf(leader));
        Assert.Equal(ann.Id,
            leader.Pushes.Where(static push => push.Method == "ApplyUnionCreate").Select(static push => ((Hashtable)push.Values[0]!)["userid"]).First());
        bob.Call("ApplyJoinUnion", Open);
        Assert.Equal("玩家已取消申请", leader.Refused("AgreeNewJoinApply", bob.Id));
        leader.Call("AgreeNewJoinApply", ann.Id);
        Assert.Equal(GuildOf(leader), GuildOf(ann));
        Assert.Contains(ann.Pushes, static push => push.Method == "send_chat_world");
        Assert.Equal("公国申请", ann.Read(static player => player.Get<Letters>().All[^1].Letter.MainTitle));
    }

    /// <summary>
    /// `isIn` has three values: true for taken in, false for an application that is accepted but
    /// leads nowhere, and null for one refused at once.
    /// </summary>
    [Theory]
    [InlineData(Open, 0, true)]
    [InlineData(Reviewed, 0, false)]
    [InlineData(Reviewed, 2000, true)]
    [InlineData(Closed, 9000, null)]
    [InlineData(Full, 9000, null)]
    [InlineData(99, 0, null)]
    public void Residents_take_players_into_their_guilds_as_they_say(int guild, int points, bool? isIn)
    {
        var ann = LogIn();
        ann.Edit(player => player.Get<Standing>().AddPoints(points));
        Assert.Equal(isIn is null, ann.Try("ApplyJoinUnion", guild).Code != 0);
        // This guild takes its time even over a player with enough points, so nobody is in before
        // the skip.
        if (guild == Reviewed) Assert.Null(ann.Call("GetUnionFormation"));
        Server.Skip(TimeSpan.FromMinutes(10));
        Assert.Equal(isIn == true, ann.Call("GetUnionFormation") is not null);
        if (isIn == true) Assert.Equal(1, OwnRow(ann)["position"]);
    }

    /// <summary>
    /// When the last player leaves, the guild goes with its name and chat. Its founder must wait an
    /// hour before joining or founding again, and the new guild gets the next number although the
    /// name is the same.
    /// </summary>
    [Fact]
    public void Who_leaves_waits_and_a_guild_without_players_is_gone()
    {
        var ann = Founder("垒石公国");
        var id = GuildOf(ann);
        ann.Call("SendMessage", "有人吗");
        LogIn("bob").Refused("CreateUnion", "垒石公国", 1, 0, 0, "");
        ann.Call("Exit");
        LogIn("bob").Refused("GetCurrentUnionData", id);
        ann.Refused("ApplyJoinUnion", Open);
        Server.Skip(TimeSpan.FromHours(1));
        ann.Grant(ItemId.Gem, 200);
        ann.Call("CreateUnion", "垒石公国", 1, 0, 0, "");
        Assert.Equal((id + 1, 0), (GuildOf(ann), Lines(ann).Count(static line => (int)line["type"]! == 0)));
    }

    /// <summary>
    /// Each row spoils one value: a blank or overlong name, markup, an invisible character, an
    /// emblem or admission that doesn't exist, or markup in the notice.
    /// </summary>
    [Theory]
    [InlineData(" ", 1, 0, "")]
    [InlineData("abcdefg", 1, 0, "")]
    [InlineData("一二三四五六七八九十一二三", 1, 0, "")]
    [InlineData("<b>", 1, 0, "")]
    [InlineData("石\u200B墙", 1, 0, "")]
    [InlineData("晨风公国", 1, 0, "")]
    [InlineData("石墙", 99, 0, "")]
    [InlineData("石墙", 1, 3, "")]
    [InlineData("石墙", 1, 0, "<color=red>")]
    public void What_others_would_read_is_checked_before_the_gems_are_paid(string name, int emblem, int admission, string notice)
    {
        var ann = LogIn();
        // The player could afford the guild, so the refusal has to come from the spoiled value.
        // The gem count then shows that the check precedes the payment.
        Ready(ann);
        var gems = ann.Count(ItemId.Gem);
        ann.Refused("CreateUnion", name, emblem, 0, admission, notice);
        Assert.Equal(gems, ann.Count(ItemId.Gem));
    }

    /// <summary>
    /// Bob joins before cid, but cid is an officer and so inherits the lead: rank goes before time
    /// of joining. Once cid is gone too, the plain member leads.
    /// </summary>
    [Fact]
    public void When_the_leaders_account_is_erased_the_officer_leads()
    {
        var (bob, cid) = (LogIn("bob"), LogIn("cid"));
        var leader = Founder("垒石公国", "ann");
        foreach (var player in new[] { bob, cid }) player.Call("ApplyJoinUnion", GuildOf(leader));
        leader.Call("SetPositon", cid.Id, 1);
        Server.Transact(static realm => realm.Accounts.Delete("ann"));
        Assert.Equal((2, 0), (OwnRow(bob)["position"], OwnRow(cid)["position"]));
        Server.Transact(static realm => realm.Accounts.Delete("cid"));
        Assert.Equal(0, OwnRow(bob)["position"]);
    }

    /// <summary>
    /// A giver may cover a quarter of the request, rounded down, one fragment per call. Only one
    /// request can be open at a time, and nobody can give to his own.
    /// </summary>
    [Fact]
    public void Fragments_move_one_at_a_time_and_no_more_than_a_quarter_from_each()
    {
        const int Card = 20010;
        var (ann, bob) = (Founder("垒石公国"), LogIn());
        bob.Call("ApplyJoinUnion", GuildOf(ann));
        ann.Refused("ApplyGuildDonation", 0);
        ann.Refused("ApplyGuildDonation", 7000);
        ann.Refused("ApplyGuildDonation", 10200);
        ann.Call("ApplyGuildDonation", Card);
        ann.Refused("ApplyGuildDonation", 20032);
        var request = Requests(bob).Single(row => ann.Id.Equals(row["userid"]));
        var (id, most) = ((int)request["id"]!, (int)request["leftcount"]!);
        Assert.Equal((int)request["target_count"]! / 4, most);
        bob.Refused("DoGuildDonation", id);
        ann.Refused("DoGuildDonation", id);

        var fragment = Prize.SkillCards + Card;
        // One more than the limit, so the last refusal is due to the limit and not to an empty
        // stock; that one fragment is still there at the end.
        bob.Grant(fragment, most + 1);
        var before = ann.Count(fragment);
        for (var i = 0; i < most; i++) bob.Call("DoGuildDonation", id);
        bob.Refused("DoGuildDonation", id);
        Assert.Equal((before + most, 1, most), (ann.Count(fragment), bob.Count(fragment), bob.Call<Hashtable>("GetUserData")["donation_day_num"]));
        Server.Skip(TimeSpan.FromHours(8));
        Assert.DoesNotContain(Requests(ann), row => ann.Id.Equals(row["userid"]));
    }

    /// <summary>
    /// After two hours and four days, three residents have joined a lone founder. They answer her
    /// request with one to three fragments, ask for some themselves and offer a fight in the chat.
    /// </summary>
    [Fact]
    public void Nobody_is_alone_in_his_guild()
    {
        const int Card = 20010;
        var ann = Founder("垒石公国");
        ann.Call("ApplyGuildDonation", Card);
        var fragments = ann.Count(Prize.SkillCards + Card);
        for (var day = 0; day < 5; day++)
        {
            ann.Call("GetUnionFormation");
            Server.Skip(TimeSpan.FromHours(day == 0 ? 2 : 24));
        }
        var residents = Members(ann).Count(static row => (int)row["headbox"]! == 4010);
        Assert.Equal(3, residents);
        Assert.Equal(GuildOf(ann), ann.Call<Hashtable>("GetUser", Members(ann)[^1]["id"]!).GetVal<Hashtable>("union")!["guild_id"]);
        Assert.InRange(ann.Count(Prize.SkillCards + Card) - fragments, 1, residents);
        Assert.Contains(Requests(ann), row => Resident.Find((int)row["userid"]!) is not null);

        var offer = Lines(ann).Single(static line => "CreatFightMes".Equals(line["method"]));
        ann.Call("AcceptFriendToFight", offer["user_id"], 1);
        Assert.Equal("guild_apply", PushOf(ann, "AcceptFriendToFight")["room_type"]);
        Assert.True(Members(ann).Count <= 8 / 2);
    }

    /// <summary>
    /// The fifth member completes the achievement, which raises the guild's experience and
    /// announces it by push. The reward is then claimed by each player separately.
    /// </summary>
    [Fact]
    public void An_achievement_raises_the_guild_once_and_pays_each_player_once_for_life()
    {
        const int FiveMembers = 11;
        var ann = Founder("垒石公国");
        ann.Refused("GetGuildAchievePrize", FiveMembers);
        Assert.Equal(0, ann.Call("ShowGuildPrize"));
        var others = Enumerable.Range(0, 4).Select(_ => LogIn()).ToList();
        foreach (var player in others) player.Call("ApplyJoinUnion", GuildOf(ann));
        Assert.Equal(60, ann.Call<Hashtable>("GetUnionFormation")["exp"]);
        Assert.Contains(ann.Pushes, static push => push.Method == "FlushUnionAchieve"
            && push.Values[0] is Hashtable row && row["achieve_id"] is FiveMembers && row["status"] is 1);
        Assert.Equal(1, ann.Call("ShowGuildPrize"));

        var gems = ann.Count(ItemId.Gem);
        ann.Call("GetGuildAchievePrize", FiveMembers);
        ann.Refused("GetGuildAchievePrize", FiveMembers);
        Assert.Equal(gems + 10, ann.Count(ItemId.Gem));
        others[0].Call("GetGuildAchievePrize", FiveMembers);
        // The claim is remembered with the player, not the guild, so leaving and joining another
        // one doesn't open it again. The hour passes because a player who left may not join
        // earlier.
        others[0].Call("Exit");
        Server.Skip(TimeSpan.FromHours(1));
        others[0].Call("ApplyJoinUnion", Open);
        others[0].Refused("GetGuildAchievePrize", FiveMembers);

        // Who leaves without it gets it by letter.
        others[1].Call("Exit");
        // The letter carries the same ten gems as a direct claim. The player who had already
        // claimed must not get one on leaving.
        Assert.Equal(["1000200,10"], others[1].Read(static player => player.Get<Letters>().All.Where(static letter => letter.Letter.MainTitle == "垒石公国")
            .Select(static letter => letter.Goods).ToArray()));
        Assert.DoesNotContain(others[0].Read(static player => player.Get<Letters>().All), static letter => letter.Letter.MainTitle == "垒石公国");
    }

    [Fact]
    public void Guilds_are_found_by_number_and_by_part_of_the_name()
    {
        var (ann, bob) = (Founder("垒石公国"), LogIn());
        Assert.Equal([GuildOf(ann), 1, 2], Ids("GetPartUnionDatas").Take(3));
        Assert.Equal([GuildOf(ann)], Ids("SearchUnion", "石公"));
        Assert.Equal([GuildOf(ann)], Ids("SearchUnion", GuildOf(ann).ToString()));
        // A percent sign is searched for as plain text; used as a database wildcard it would match
        // every guild.
        Assert.Empty(Ids("SearchUnion", "%"));

        IEnumerable<int> Ids(string call, params object[] arguments) =>
            bob.Call<object[]>(call, arguments).Select(static guild => (int)((Hashtable)guild)["id"]!);
    }

    /// <summary>Logs a player in who can found a guild, and does.</summary>
    TestPlayer Founder(string guild, string? account = null, int admission = 0)
    {
        var player = LogIn(account);
        Ready(player);
        player.Call("CreateUnion", guild, 1, 0, admission, "");
        return player;
    }

    /// <summary>
    /// Gives the gems and points needed to found a guild, so a test that expects a refusal can rule
    /// out poverty as its cause.
    /// </summary>
    static void Ready(TestPlayer player)
    {
        player.Grant(ItemId.Gem, 200);
        player.Edit(static it => it.Get<Standing>().AddPoints(150));
    }

    /// <summary>
    /// Gives 0 for a player without a guild.
    /// </summary>
    static int GuildOf(TestPlayer player) => player.Read(static it => it.Get<GuildMembership>().GuildId ?? 0);

    static List<Hashtable> Members(TestPlayer player) => HashtableTool.ToList<Hashtable>(player.Call<Hashtable>("GetUnionFormation")["members"])!;

    /// <summary>
    /// Throws if the player isn't listed exactly once, so it also proves membership.
    /// </summary>
    static Hashtable OwnRow(TestPlayer player) => Members(player).Single(row => player.Id.Equals(row["id"]));

    static IEnumerable<Hashtable> Requests(TestPlayer player) => player.Call<object[]>("GetGuildDonationList").Cast<Hashtable>();

    static IEnumerable<Hashtable> Lines(TestPlayer player) => player.Call<object[]>("GetChatMes").Cast<Hashtable>();

    /// <summary>
    /// Takes the newest push of that kind and throws if there is none.
    /// </summary>
    static Hashtable PushOf(TestPlayer player, string method) => (Hashtable)player.Pushes.Last(push => push.Method == method).Values[0]!;
}
