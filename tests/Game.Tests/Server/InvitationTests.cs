/*
 * Follows invitations to duels between players, guild members and residents, from the offer to the
 * room or to its end. Offers and answers reach a TestPlayer as pushes, which the tests read with
 * Push, while Enter takes the room from the latest AcceptFriendToFight push and opens a link into
 * it. Two clocks are moved by hand: Server.Duels.Advance drives invitations and duels in seconds,
 * and Server.Skip moves the server's time for offers by residents. Pushes are not removed when
 * read, so counts cover everything since the player logged in.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class InvitationTests : ServerTest
{
    [Fact]
    public void A_friendly_duel_changes_nothing_but_stands_in_both_records()
    {
        var (ann, bob) = (LogIn("ann"), LogIn("bob"));
        // Taken before the duel, to be compared with the same five values after it.
        var before = (Standing(ann), Standing(bob));
        ann.Call("InviteFriendToFight", bob.Id, 0);
        // While the first invitation is open, a second one to the same player is refused.
        ann.Refused("InviteFriendToFight", bob.Id, 0);
        var offer = (Hashtable)Push(bob, "InviteFriendToFight").Single()!;
        Assert.Equal((ann.Id, 0, "ann", 3002, 4001, 5001),
            (offer["userid"], offer["fight_type"], offer["name"], offer["head"], offer["head_box"], offer["title"]));
        bob.Call("AcceptFriendToFight", ann.Id, 0);
        bob.Refused("AcceptFriendToFight", ann.Id, 0);

        var (left, right) = (Enter(ann, out var room), Enter(bob, out _));
        // Ann's death is reported over her own link; the time that follows lets the duel finish
        // and be recorded.
        left.Call("UserDie", room, ann.Id, 1);
        Server.Duels.Advance(25);
        Assert.Equal(before, (Standing(ann), Standing(bob)));
        // The side of the player whose records are asked for comes first, whoever is asking: Bob's
        // list starts with Bob, Ann's with Ann.
        Assert.Equal([(bob.Id, 1), (ann.Id, 0)], Records(ann, bob.Id));
        Assert.Equal([(ann.Id, 0), (bob.Id, 1)], Records(bob, ann.Id));
        Assert.Empty(bob.Call<Hashtable>("GetUserData").GetValList<Hashtable>("season_info")!);

        static (int, int, int, int, int) Standing(TestPlayer player) => player.Read(it =>
            (it.Get<Standing>().Points, it.Get<Standing>().Wins, it.Get<Standing>().Losses, it.Inventory.Count(ItemId.Coin), it.Get<DuelHistory>().Finished));

        // Flattens the fights into one row per side. A missing is_win becomes -1, so it can't pass
        // for a loss.
        static (int, int)[] Records(TestPlayer viewer, int owner) =>
        [
            .. from IEnumerable fight in viewer.Call<IEnumerable>("GetUserFightRecords", owner)
               from Hashtable side in fight select (side.GetVal("userid", 0), side.GetVal("is_win", -1)),
        ];
    }

    [Fact]
    public void Strangers_disturb_nobody_again_and_again_and_friends_still_get_through()
    {
        var (ann, friend) = (LogIn(), LogIn());
        ann.Edit(player => player.Get<Friends>().All.Add(friend.Id));
        // Each invitation comes from another account, so it is the receiver's limit that is
        // reached: ten get through and the eleventh stranger is refused.
        for (var account = 0; account < 10; account++) LogIn().Call("InviteFriendToFight", ann.Id, 0);
        Assert.Equal("对方收到的约战邀请太多了，请稍后再试", LogIn().Refused("InviteFriendToFight", ann.Id, 0));
        friend.Call("InviteFriendToFight", ann.Id, 0);
        // Ten strangers and the friend make 11; the refused stranger's invitation was not pushed.
        Assert.Equal(11, Push(ann, "InviteFriendToFight").Count());
    }

    /// <summary>
    /// Each case names a way to end and the one push that sender and receiver must get, with its
    /// message if it has one; null means that this side hears nothing.
    /// </summary>
    [Theory]
    [InlineData("refused", "RefuseFriendToFight", null)]
    [InlineData("withdrawn", null, "CancelInviteFriend")]
    [InlineData("nobody answers", "RefuseFriendToFight 对方现在不能应战", "CancelInviteFriend")]
    [InlineData("sender leaves", null, "CancelInviteFriend")]
    [InlineData("receiver leaves", "RefuseFriendToFight 对方现在不能应战", null)]
    [InlineData("receiver fights", "RefuseFriendToFight 对方现在不能应战", "CancelInviteFriend")]
    public void However_an_invitation_ends_nobody_is_left_waiting(string how, string? toSender, string? toReceiver)
    {
        var (ann, bob) = (LogIn(), LogIn());
        ann.Call("InviteFriendToFight", bob.Id, 0);
        if (how == "refused") bob.Call("RefuseFriendToFight", ann.Id);
        if (how == "withdrawn") ann.Call("CancelInviteFriend", bob.Id, 0);
        // The longest wait in this test: the invitation must have run out by then, with both sides
        // told.
        if (how == "nobody answers") Server.Duels.Advance(61);
        if (how == "sender leaves") ann.Leave();
        if (how == "receiver leaves") bob.Leave();
        // A player who left is given some seconds to come back, so the invitation ends only after
        // a further wait.
        if (how.EndsWith("leaves")) Server.Duels.Advance(11);
        if (how == "receiver fights")
        {
            // Bob looks for a 1v1 match and asks twice with time in between, so that he is in
            // another duel when the invitation is judged.
            bob.Call("Matching", "1v1", 0);
            Server.Duels.Advance(2);
            bob.Call("CheckMatching");
            Server.Duels.Advance(10);
            bob.Call("CheckMatching");
        }
        // A few more ticks would bring out a push that is sent repeatedly, as the lists below must
        // match exactly.
        for (var tick = 0; tick < 3; tick++) Server.Duels.Advance(.2);

        Assert.Equal(toSender is null ? [] : [toSender], Ends(ann));
        Assert.Equal(toReceiver is null ? [] : [toReceiver], Ends(bob));
        // Clients withdraw an invitation that was refused.
        if (how != "sender leaves") ann.Call("CancelInviteFriend", bob.Id, 0);
        if (how != "receiver leaves") bob.Refused("AcceptFriendToFight", ann.Id, 0);
        // Only a refusal keeps Ann from inviting Bob again. Where someone left or fights, the
        // condition stops before the call and gives false, which is also what the left side
        // expects.
        Assert.Equal(how == "refused", how is not ("sender leaves" or "receiver leaves" or "receiver fights")
            && ann.Try("InviteFriendToFight", bob.Id, 0).Code != 0);

        // Gives the ending pushes in order as method and message; TrimEnd drops the space that is
        // left when there is no message.
        static string[] Ends(TestPlayer player) =>
            [.. from push in player.Pushes
                where push.Method is "RefuseFriendToFight" or "CancelInviteFriend" select $"{push.Method} {(push.Values[0] as Hashtable)?["msg"]}".TrimEnd()];
    }

    [Theory]
    [InlineData("InviteFriendToFight", "invite")]
    [InlineData("AskFight", "guild_apply")]
    public void Two_who_ask_each_other_at_once_fight(string call, string room)
    {
        var (ann, bob) = (LogIn(), LogIn());
        // AskFight works only inside a guild, so both join the same one; for direct invitations
        // this makes no difference to the expected result.
        foreach (var member in new[] { ann, bob }) member.Call("ApplyJoinUnion", 1);
        // Neither accepts: the second call meets the first one's open offer, and that alone must
        // start the duel.
        foreach (var (player, other) in new[] { (ann, bob), (bob, ann) }) player.Call(call, call == "AskFight" ? [] : [other.Id, 0]);
        foreach (var player in new[] { ann, bob }) Assert.Equal(room, ((Hashtable)Push(player, "AcceptFriendToFight").Single()!)["room_type"]);
        // Ann's invitation doesn't wait for Bob after the fight.
        Assert.Equal(Push(bob, "InviteFriendToFight").Count(), Push(bob, "CancelInviteFriend").Count());
    }

    [Fact]
    public void An_invitation_outlasts_a_gap_in_the_line()
    {
        var (ann, bob) = (LogIn("ann"), LogIn());
        ann.Call("InviteFriendToFight", bob.Id, 0);
        ann.Leave();
        Server.Duels.Advance(5);
        LogIn("ann");
        // Ann was away for 5 seconds, and 13 have passed since she left. That is more than the 11
        // after which a leaver's invitation is over, so her return must have stopped the
        // countdown.
        Server.Duels.Advance(8);
        bob.Call("AcceptFriendToFight", ann.Id, 0);
    }

    [Fact]
    public void A_resident_that_was_beaten_asks_for_another_duel_and_pays_for_it()
    {
        var ann = LogIn();
        ann.Edit(player => player.Get<Challenges>().Beaten.Add(Resident.All[3].Id));
        // Logging in and asking repeatedly brings no offer as long as no time has passed.
        foreach (var _ in (int[])[1, 2])
        {
            ann.Call("MLogin", ann.Id);
            ann.Call("GetUserWatchInfo");
            Assert.Empty(Push(ann, "InviteFriendToFight"));
        }
        Minute(ann);
        var offer = (Hashtable)Push(ann, "InviteFriendToFight").Single()!;
        Assert.Equal((Resident.All[3].Id, 2, 4010), (offer["userid"], offer["fight_type"], offer["head_box"]));

        var coins = ann.Count(ItemId.Coin);
        // Resident 4 has made no offer, so there is nothing to accept from him.
        ann.Refused("AcceptFriendToFight", Resident.All[4].Id, 2);
        ann.Call("AcceptFriendToFight", Resident.All[3].Id, 2);
        var link = Enter(ann, out var room);
        link.Call("UserDie", room, ann.Id, 1);
        Server.Duels.Advance(25);
        // Ann lost this duel, so the 50 coins don't depend on winning.
        Assert.Equal(coins + 50, ann.Count(ItemId.Coin));

        ann.Edit(player => player.Get<Challenges>().Beaten.UnionWith([Resident.All[4].Id, Resident.All[5].Id]));
        ann.Call("AddUserBlackList", Resident.All[5].Id);
        // Two more beaten residents could ask, one of them blacklisted, but for eight minutes the
        // only offer is still the first. The next must come within the three minutes after that,
        // and just once.
        for (var minute = 0; minute < 8; minute++) Minute(ann);
        Assert.Single(Push(ann, "InviteFriendToFight"));
        for (var minute = 0; minute < 3; minute++) Minute(ann);
        Assert.Equal(2, Push(ann, "InviteFriendToFight").Count());
    }

    [Fact]
    public void An_offer_in_the_guild_is_seen_by_its_members_and_taken_up_once()
    {
        var (ann, bob, cid) = (LogIn(), LogIn(), LogIn());
        ann.Refused("AskFight");
        foreach (var member in new[] { ann, bob }) member.Call("ApplyJoinUnion", 1);
        ann.Call("AskFight");
        Assert.Equal(ann.Id, ((Hashtable)Push(bob, "CreatFightMes").Single()!)["user_id"]);
        Assert.Empty(Push(cid, "CreatFightMes"));
        Assert.Contains(ann.Id, Offers());
        // Cid is in no guild, so he can neither see the offer nor take it up.
        cid.Refused("AcceptFriendToFight", ann.Id, 1);
        ann.Call("CancelFight");
        bob.Refused("AcceptFriendToFight", ann.Id, 1);

        ann.Call("AskFight");
        bob.Call("AcceptFriendToFight", ann.Id, 1);
        Assert.Equal("guild_apply", ((Hashtable)Push(ann, "AcceptFriendToFight").Single()!)["room_type"]);
        Assert.DoesNotContain(ann.Id, Offers());

        // Reads the open offers from the guild chat as Bob sees it. Calling Equals on the constant
        // compares the text and copes with lines that have no method.
        IEnumerable<int> Offers() => from Hashtable line in bob.Call<IEnumerable>("GetChatMes")
            where "CreatFightMes".Equals(line["method"]) select (int)line["user_id"]!;
    }

    [Fact]
    public void A_resident_accepts_after_a_second_and_others_see_only_duels_of_people()
    {
        var (ann, bob, eve) = (LogIn(), LogIn(), LogIn());
        ann.Call("InviteFriendToFight", Resident.All[0].Id, 0);
        Server.Duels.Advance(.5);
        // After half a second there is no answer yet; another second later the resident has
        // accepted.
        Assert.Empty(Push(ann, "AcceptFriendToFight"));
        Server.Duels.Advance(1);
        Enter(ann, out var room);
        // A duel against a resident is running, but it is not offered for watching.
        Assert.Null(eve.Call("GetUserWatchInfo"));
        ann.Call("GiveUp", room);

        ann.Call("InviteFriendToFight", bob.Id, 0);
        bob.Call("AcceptFriendToFight", ann.Id, 0);
        Enter(ann, out room);
        Enter(bob, out _);
        Server.Duels.Advance(1);
        // Ann is in the only live duel herself, so she gets nothing to watch, while Eve does.
        Assert.Null(ann.Call("GetUserWatchInfo"));
        var live = eve.Call<Hashtable>("GetUserWatchInfo");
        Assert.Equal((ann.Id, bob.Id, 100005, room), (live["left_id"], live["right_id"], live["left_head"], live["room_id"]));
    }

    /// <summary>
    /// Lets a minute pass and then makes the call after which a resident's offer may arrive.
    /// </summary>
    void Minute(TestPlayer player)
    {
        Server.Skip(TimeSpan.FromMinutes(1));
        player.Call("GetUserWatchInfo");
    }

    /// <summary>
    /// Brings an accepted player into the duel and returns the link for further reports. It needs
    /// an earlier AcceptFriendToFight push and takes the last, so a second duel gets its own room.
    /// Only rooms of type "invite" pass, which rules out guild offers.
    /// </summary>
    Link Enter(TestPlayer player, out int room)
    {
        var address = (Hashtable)Push(player, "AcceptFriendToFight").Last()!;
        Assert.Equal("invite", address["room_type"]);
        room = (int)address["room_id"]!;
        var link = new Link(Server);
        link.LogIn(player);
        Assert.Equal("FpvFp", FightDataStruct.FromHt((Hashtable)link.Call("InRoom", room, 0).Value!).type);
        link.Call("ReadyProgress", room, 100);
        Server.Duels.Advance(.5);
        return link;
    }

    /// <summary>
    /// Gives the first value of each push of this method, or null for a push without values.
    /// </summary>
    static IEnumerable<object?> Push(TestPlayer player, string method) => from push in player.Pushes
        where push.Method == method select push.Values.FirstOrDefault();
}
