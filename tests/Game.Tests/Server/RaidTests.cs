/*
 * Plays the raid from search to payment: rooms are made by matching or by hand, a fight is fought
 * over Links, and each player then reports his harm with BossFightEnd. Most tests start with
 * Raider, which makes an account strong enough, and go through Meet, then Play or Enter, then a
 * report. Time in rooms and fights moves with Pass, while day changes and the limit on visits use
 * Server.Skip. The order matters: a report is refused before a fight has been fought, and a try is
 * settled for good only after the time for reports has run out.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

/// <summary>The raid on the server: its rooms, what fights do to the beast, and what it pays. The tests' day is a Wednesday.</summary>
public sealed class RaidTests : ServerTest
{
    /// <summary>
    /// The grade Raider lifts accounts to, just enough for the raid. Each raider adds Grade * 12000
    /// = 84,000 to the beast's health, which the expected numbers below rely on.
    /// </summary>
    const int Grade = 7;

    [Fact]
    public void Two_who_search_meet_and_a_lone_one_gets_a_resident()
    {
        // Ann's account has a name because she must log in to the same one again later in the
        // test.
        var (ann, bob) = (Raider("ann"), Raider());
        Assert.Equal(10, ann.Call<Hashtable>("Matching", "boss")["need_time"]);
        bob.Call("Matching", "boss");
        Pass(1);
        foreach (var player in (TestPlayer[])[ann, bob])
        {
            Assert.Equal(5, ((Hashtable)player.Pushes.Single(static push => push.Method == "notice_match_success").Values[0]!)["wait_time"]);
            // What clients do with that push.
            player.Call("CancelMatching", "boss");
        }
        // The cancel that clients send after a match must not break it up: the room is still a
        // matched one with two users.
        Assert.Equal((1, 2), (Info(ann)["is_match"], Users(ann).Count));
        // Outlasts the wait of five seconds, so that the fight has been announced when Fight looks
        // for it.
        Pass(6);
        Fight(ann, bob);
        bob.Call("ExitBossRoomUser", ann.Id);
        ann.Call("ExitBossRoomUser", ann.Id);
        Assert.Null(ann.Call("GetBossRoomInfo"));

        // With bob gone nobody else is searching, so ann's partner can only be a resident.
        bob.Leave();
        ann.Call("Matching", "boss");
        // Her client reconnects after a moment, and still waits.
        ann.Leave();
        // Four seconds away and one after her return make five since the search began, within the
        // ten announced. The search must have gone on while she was away.
        Pass(4);
        ann = LogIn("ann");
        Pass(1);
        Assert.NotNull(Resident.Find((int)Users(ann)[1]["userid"]!));
    }

    [Fact]
    public void A_room_is_found_in_the_list_without_its_password()
    {
        var (ann, bob) = (Raider(), Raider());
        ann.Call("CreateBossRoom", "麦田", Grade + 2, "2580", 1);
        var row = bob.Call<IList>("GetAllBossRooms").Cast<Hashtable>().First();
        // The list shows 8 where 9 was asked for. That is still above bob's grade of 7, so the
        // right password alone does not let him in below.
        Assert.Equal((ann.Id, "麦田", Grade + 1, 1), (row["id"], row["name"], row["herolevel"], row["locked"]));
        // Turns every value of the row into text, so the password would be found under whatever
        // key and type it was sent.
        Assert.DoesNotContain("2580", row.Values.Cast<object>().Select(static value => $"{value}"));
        Assert.Equal("等级不满足", bob.Refused("InBossRoom", ann.Id, "2580"));
        // Action 5 lowers the required level to 1, so the next refusal can come only from the
        // wrong password.
        ann.Call("RoomUsersAction", ann.Id, 5, "1");
        Assert.Equal("密码错误", bob.Refused("InBossRoom", ann.Id, "2581"));
        bob.Call("InBossRoom", ann.Id, "2580");
        Assert.Contains(ann.Pushes, static push => push.Method == "in_world_boss");
        // Ann and bob fill the room, so a third is turned away even with the right password.
        Assert.Equal("房间已满", Raider().Refused("InBossRoom", ann.Id, "2580"));
    }

    [Fact]
    public void The_owner_rules_the_room_and_the_guest_says_when_he_is_ready()
    {
        var (ann, bob) = (Raider(), Raider());
        ann.Call("CreateBossRoom", "麦田", 1, "", 1);
        Assert.Equal("请等待其他玩家加入", ann.Refused("StartBossBattle", ann.Id));
        bob.Call("InBossRoom", ann.Id, "");
        // A guest may change none of the room's settings; these values are ones that might
        // otherwise pass.
        foreach (var (action, value) in (ReadOnlySpan<(int, object)>)[(1, 3), (4, "石头"), (5, "11"), (6, "123")])
            bob.Refused("RoomUsersAction", ann.Id, action, value);
        // The owner has bounds too: she cannot declare herself ready, choose castle 99 or set a
        // password of two digits.
        ann.Refused("RoomUsersAction", ann.Id, 2, 1);
        ann.Refused("RoomUsersAction", ann.Id, 1, 99);
        ann.Refused("RoomUsersAction", ann.Id, 6, "12");
        ann.Call("RoomUsersAction", ann.Id, 1, 3);
        Assert.Equal("请等待队友准备", ann.Refused("StartBossBattle", ann.Id));
        bob.Call("RoomUsersAction", ann.Id, 2, 1);
        // The last change pushed to bob is ann's action 1, the castle. His own action 2 came later
        // but was not pushed back to him.
        Assert.Equal((3, 1, 1), (Info(bob)["castle"], Info(bob)["isready"],
            ((Hashtable)bob.Pushes.Last(static push => push.Method == "ChangeBossRoomData").Values[0]!)["action_id"]));
        bob.Refused("StartBossBattle", ann.Id);
        ann.Call("StartBossBattle", ann.Id);
        Fight(ann, bob);
        Pass(1);
        // The room outlives the fight with both users in it, but the guest's readiness is cleared,
        // so he must agree to each fight anew.
        Assert.Equal((0, 2), (Info(ann)["isready"], Users(ann).Count));

        ann.Call("KickBossRoomUser", ann.Id, bob.Id);
        Assert.Null(bob.Call("GetBossRoomInfo"));
        // For 59 seconds after the kick the room stays open and no resident takes the free place.
        Pass(59);
        Assert.Single(Users(ann));
        ann.Leave();
        // A room whose owner has been offline for over a minute is gone from the list.
        Pass(61);
        Assert.DoesNotContain(bob.Call<IList>("GetAllBossRooms").Cast<Hashtable>(), row => (int)row["id"]! == ann.Id);
    }

    [Fact]
    public void Nobody_comes_and_goes_more_than_twenty_times_a_minute()
    {
        var (ann, bob) = (Raider(), Raider());
        ann.Call("CreateBossRoom", "麦田", 1, "", 1);
        for (var visit = 0; visit < 20; visit++)
        {
            bob.Call("InBossRoom", ann.Id, "");
            bob.Call("ExitBossRoomUser", ann.Id);
        }
        Assert.Equal("操作太频繁了，请稍等", bob.Refused("InBossRoom", ann.Id, ""));
        // Twenty a minute give one back after 60 / 20 = 3 seconds. Bob spends it on entering, and
        // the next action is refused, which shows that entering and acting in a room draw on the
        // same allowance.
        Server.Skip(TimeSpan.FromSeconds(3));
        bob.Call("InBossRoom", ann.Id, "");
        Assert.Equal("操作太频繁了，请稍等", bob.Refused("RoomUsersAction", ann.Id, 2, 1));
    }

    [Fact]
    public void Residents_join_get_ready_accept_invitations_and_start_in_their_own_rooms()
    {
        var ann = Raider();
        ann.Call("CreateBossRoom", "麦田", 1, "", 1);
        // After 21 seconds a resident has joined but is not ready yet; three more seconds and ann
        // can start.
        Pass(21);
        Assert.Equal((2, 0), (Users(ann).Count, Info(ann)["isready"]));
        Pass(3);
        ann.Call("StartBossBattle", ann.Id);
        // A click on the way when the fight began.
        ann.Call("RoomUsersAction", ann.Id, 1, 2);
        Fight(ann);
        ann.Call("ExitBossRoomUser", ann.Id);

        ann.Call("CreateBossRoom", "麦田", 1, "", 0);
        var friend = Resident.All[3].Id;
        Assert.Equal("只能邀请好友或公国成员", ann.Refused("InviteBossRoom", friend));
        // An entry in the inviter's own list is enough; the friend's list is not asked.
        ann.Edit(player => player.Get<Friends>().All.Add(friend));
        ann.Call("InviteBossRoom", friend);
        Pass(3);
        Assert.Equal(friend, Users(ann)[1]["userid"]);
        ann.Call("ExitBossRoomUser", ann.Id);

        // The last room in the list belongs to a resident, who starts the fight himself once his
        // guest is ready.
        var host = (int)ann.Call<IList>("GetAllBossRooms").Cast<Hashtable>().Last()["id"]!;
        ann.Call("InBossRoom", host, "");
        // Counts from 2 because the fight in ann's own room was the first. After the third no try
        // is left, and getting ready is refused.
        for (var fight = 2; fight <= 3; fight++)
        {
            ann.Call("RoomUsersAction", host, 2, 1);
            Pass(4);
            Fight(ann);
            Pass(1);
        }
        Assert.Equal("次数不足，无法参与", ann.Refused("RoomUsersAction", host, 2, 1));
    }

    [Fact]
    public void Only_friends_who_are_free_get_invitations_and_they_end_after_a_minute()
    {
        var (ann, bob) = (Raider(), Raider());
        ann.Call("CreateBossRoom", "麦田", 1, "", 0);
        Assert.Equal("只能邀请好友或公国成员", ann.Refused("InviteBossRoom", bob.Id));
        ann.Edit(player => player.Get<Friends>().All.Add(bob.Id));
        // Friendship alone does not open the room: without an invitation the answer is the same as
        // for one that has run out.
        Assert.Equal("邀请已经失效", bob.Refused("AgreeBossRoom", ann.Id));
        ann.Call("InviteBossRoom", bob.Id);
        Assert.Equal(ann.Id, ((Hashtable)bob.Pushes.Single(static push => push.Method == "invite_world_boss").Values[0]!)["userid"]);
        // One second more than the minute for which an invitation holds. Afterwards a new one can
        // be sent to the same friend.
        Pass(61);
        Assert.Equal("邀请已经失效", bob.Refused("AgreeBossRoom", ann.Id));
        ann.Call("InviteBossRoom", bob.Id);
        bob.Call("AgreeBossRoom", ann.Id);
        Assert.Equal(2, Users(bob).Count);
    }

    [Fact]
    public void Two_friends_who_wait_in_rooms_of_their_own_come_together()
    {
        var (ann, bob) = (Raider(), Raider());
        ann.Edit(player => player.Get<Friends>().All.Add(bob.Id));
        ann.Call("CreateBossRoom", "麦田", 1, "", 1);
        // A resident joins such a room within 21 seconds. Fifteen here and ten after the
        // invitation make 25, so the place would be taken by now if it were not kept for bob.
        Pass(15);
        bob.Call("CreateBossRoom", "石头", 1, "", 1);
        ann.Call("InviteBossRoom", bob.Id);
        // No resident takes the invited friend's place.
        Pass(10);
        Assert.Single(Users(ann));
        // Bob still owns a room of his own; accepting takes him out of it without a separate exit.
        bob.Call("AgreeBossRoom", ann.Id);
        Assert.Equal([ann.Id, bob.Id], Users(bob).Select(static user => (int)user["userid"]!));
        Assert.Equal("你已经在一个房间里", bob.Refused("CreateBossRoom", "石头", 1, "", 1));
    }

    [Fact]
    public void A_fight_counts_once_and_pays_both()
    {
        var (ann, bob) = (Raider(), Raider());
        var (full, left) = (Boss(ann, "boss_all_hp"), Boss(ann, "boss_left_hp"));
        // Two raiders of grade 7 give 2 * 7 * 12000 = 168,000.
        Assert.Equal(2 * Grade * 12000, full);
        // Everything about this report is plausible except that no fight was fought.
        Assert.Equal("没有进行中的首领战", ann.Refused("BossFightEnd", Boss(ann, "boss_info"), 0, 1f, Harms(ann, 1, bob, 1), 1));
        Meet(ann, bob);
        Play(ann, bob);
        // Of three tries one is gone as soon as the fight has been played, before anybody reports.
        Assert.Equal(2, Boss(ann, "left_times"));
        // A harm that is not a number is refused without using up the report, so the proper one
        // below still goes through.
        Assert.Equal("参数错误", ann.Refused("BossFightEnd", Boss(ann, "boss_info"), 0, 10f, Harms(ann, float.NaN, bob, 1), 1));
        // One life with four layers, and half of one with five.
        var answer = ann.Call<Hashtable>("BossFightEnd", Boss(ann, "boss_info"), 1, 16500f, Harms(ann, 9000, bob, 8000), 1);
        Assert.Equal(1, answer["is_head"]);
        Assert.Equal([9000, 8000], ((IList)answer["user_score"]!).Cast<Hashtable>().Select(static row => (int)row["score"]!));
        ann.Refused("BossFightEnd", Boss(ann, "boss_info"), 1, 16500f, Harms(ann, 9000, bob, 8000), 1);
        // Ann's report takes only her own 9000 from the beast. The 8000 she gives for bob is shown
        // in the answer but not counted.
        Assert.Equal(left - 9000, Boss(ann, "boss_left_hp"));
        Assert.Equal(100 + 10 * 6, ann.Count(ItemId.Coin) - 1000);
        // What bob says of ann counts for nobody, and of himself only what the time allows.
        bob.Call("BossFightEnd", Boss(bob, "boss_info"), 9, 1900000f, Harms(bob, float.MaxValue, ann, float.MaxValue), 0);
        // Bob's own boundless claim is cut to 50,000, and what he says of ann changes neither the
        // beast nor, as the ranking shows, her score of 9000.
        Assert.Equal(left - 9000 - 50_000, Boss(ann, "boss_left_hp"));
        var ranking = ann.Call<Hashtable>("GetBossRank", 1, 1000);
        Assert.Equal("9000", ((Hashtable)ranking["user"]!)["score"]);
        Assert.Equal(14, ((IList)ranking["all"]!).Count);
    }

    [Fact]
    public void Nobody_can_beat_the_beast_alone_for_others()
    {
        var ann = Raider();
        // A second raider who never fights, there to double the beast's health.
        Raider();
        var left = Boss(ann, "boss_left_hp");
        for (var fight = 0; fight < 3; fight++)
        {
            Meet(ann);
            Play(ann);
            // Ann is matched with a resident, and both rows carry her id. However much she claims
            // in three fights, she takes no more than the 84,000 that she brought, which leaves
            // the idle raider's part standing.
            ann.Call("BossFightEnd", Boss(ann, "boss_info"), 9, 1e6f, Harms(ann, 1e6f, ann, 1e6f), 1);
            Pass(61);
        }
        Assert.Equal(Grade * 12000, left - Boss(ann, "boss_left_hp"));
    }

    [Fact]
    public void Whoever_comes_after_the_beast_brings_the_health_that_he_takes()
    {
        var ann = Raider();
        var left = Boss(ann, "boss_left_hp");
        for (var account = 0; account < 3; account++)
        {
            // Joins after the health was read. If a newcomer could take more than his arrival
            // adds, a row of fresh accounts would bring the beast below its first value.
            var stranger = Raider();
            Meet(stranger);
            Play(stranger);
            stranger.Call("BossFightEnd", Boss(stranger, "boss_info"), 9, 1e6f, Harms(stranger, 1e6f, stranger, 1e6f), 1);
        }
        Assert.InRange(Boss(ann, "boss_left_hp"), left, int.MaxValue);
    }

    [Fact]
    public void Chests_open_once_and_places_are_paid_at_midnight()
    {
        var ann = Raider("ann");
        Assert.Equal("您必须至少参与一次才可领取", ann.Refused("GetBossHpPrize", Boss(ann, "boss_info"), 1));
        Meet(ann);
        Play(ann);
        ann.Call("BossFightEnd", Boss(ann, "boss_info"), 3, 40000f, Harms(ann, 40000, ann, 40000), 1);
        // The chest is tied to the beast that the client names, so a request meant for another
        // day's beast opens nothing.
        Assert.Equal("今天的首领不是这一只", ann.Refused("GetBossHpPrize", Boss(ann, "boss_info") + 1, 1));
        Assert.NotEmpty(ann.Call<Hashtable>("GetBossHpPrize", Boss(ann, "boss_info"), 1, 0));
        Assert.Equal("奖励已领取", ann.Refused("GetBossHpPrize", Boss(ann, "boss_info"), 1));
        // Harm of 40,000 is enough for chest 1 but not for chest 3, which needs the health to be
        // lower.
        Assert.Equal("首领的生命还没有降到这里", ann.Refused("GetBossHpPrize", Boss(ann, "boss_info"), 3));
        Assert.Equal("1", ann.Call<Hashtable>("GetTodayBossInfo")["prize"]);

        // Remembered before the clock moves, to show that the next day brings another beast.
        var boss = Boss(ann, "boss_info");
        // Twelve hours lead past midnight into Thursday. The prize for the place comes by letter,
        // opened chests and tries start afresh, and there is no raid to search for.
        Server.Skip(TimeSpan.FromHours(12));
        ann = LogIn("ann");
        Assert.Equal("1000200,30", ann.Read(static player => player.Get<Letters>().All.Single(static letter => letter.Letter.MainTitle == "世界首领排名奖励").Goods));
        Assert.Equal(("", 3), (ann.Call<Hashtable>("GetTodayBossInfo")["prize"], Boss(ann, "left_times")));
        Assert.NotEqual(boss, Boss(ann, "boss_info"));
        Assert.Equal("活动未开始，无法点击", ann.Refused("Matching", "boss"));
    }

    [Fact]
    public void A_fight_that_never_began_costs_no_try()
    {
        var (ann, bob) = (Raider(), Raider());
        Meet(ann, bob);
        // The fight was announced but nobody entered it. After 40 seconds it is over without a
        // result, so the tries stay at three and a report is refused.
        Pass(40);
        Assert.Equal(3, Boss(ann, "left_times"));
        ann.Refused("BossFightEnd", Boss(ann, "boss_info"), 0, 1f, Harms(ann, 1, bob, 1), 1);
        Assert.Equal("等级不满足,账号7级后可参与", LogIn().Refused("Matching", "boss"));
    }

    [Fact]
    public void Who_leaves_a_fight_leaves_its_room_too_and_may_search_again()
    {
        var ann = Raider();
        Meet(ann);
        var fight = Enter(ann).Room;
        // Giving up right after entering costs nothing, but it also takes ann out of the matched
        // room, which is what lets her search again.
        ann.Call("GiveUp", fight);
        Assert.Null(ann.Call("GetBossRoomInfo"));
        Pass(1);
        Assert.Equal(3, Boss(ann, "left_times"));
        ann.Call("Matching", "boss");
    }

    [Fact]
    public void Who_has_left_held_out_no_longer_than_that()
    {
        var (ann, bob) = (Raider(), Raider());
        Meet(ann, bob);
        var (fight, links) = Enter(ann, bob);
        // Held-out time runs one second behind the seconds passed: bob leaves after 11 and is
        // credited with 10, although ann fights on for 20 more.
        Pass(11);
        bob.Call("GiveUp", fight);
        // Her fight goes on, but no longer holds him.
        Assert.Null(bob.Call("CheckBattle"));
        bob.Call("Matching", "1v1", 0);
        Pass(20);
        // Bob gets a duel of his own while the raid he left is still running, so the two must have
        // different rooms.
        Assert.NotEqual(fight, bob.Call<Hashtable>("CheckMatching")["room_id"]);
        links[0].Call("UserDie", fight, ann.Id, 1);
        Pass(2);
        var result = ann.Call<Hashtable>("BossFightEnd", Boss(ann, "boss_info"), 0, 100f, Harms(ann, 100, bob, 10), 1);
        Assert.Equal(10, ((IList)result["user_score"]!).Cast<Hashtable>().Single(row => (int)row["userid"]! == bob.Id)["fight_time"]);
        Pass(61);
        // Unlike leaving at once, leaving after ten seconds costs the try even though bob never
        // reports.
        Assert.Equal(2, Boss(bob, "left_times"));
    }

    [Fact]
    public void Whose_game_has_crashed_before_the_end_keeps_his_try()
    {
        var (ann, bob) = (Raider(), Raider());
        Meet(ann, bob);
        Play(ann, bob);
        ann.Call("BossFightEnd", Boss(ann, "boss_info"), 0, 100f, Harms(ann, 100, bob, 100), 1);
        // His report could still come.
        Assert.Equal((2, 2), (Boss(ann, "left_times"), Boss(bob, "left_times")));
        // Ends the time in which a report is accepted. Bob was there to the end but sent none, so
        // his try comes back; ann, who reported, has paid.
        Pass(61);
        Assert.Equal((2, 3), (Boss(ann, "left_times"), Boss(bob, "left_times")));
    }

    [Fact]
    public void Whose_game_has_crashed_beside_another_player_pays_unless_he_comes_back()
    {
        var (ann, bob) = (Raider(), Raider());
        Meet(ann, bob);
        var (fight, links) = Enter(ann, bob);
        Pass(11);
        // Bob's connection drops mid-fight, and he is still away when ann's death ends it. He pays
        // without a report, while ann, who stayed to the end and sends none, gets hers back.
        links[1].Session.Close();
        Pass(20);
        links[0].Call("UserDie", fight, ann.Id, 1);
        Pass(75);
        Assert.Equal((3, 2), (Boss(ann, "left_times"), Boss(bob, "left_times")));
    }

    [Fact]
    public void Fights_that_are_left_at_once_pay_no_more_often_than_there_are_tries()
    {
        var ann = Raider();
        for (var fight = 0; fight < 2; fight++)
        {
            Meet(ann);
            Fight(ann);
            Pass(1);
        }
        // Two tries are spent by now. Two more fights left at once use none, yet they must not
        // give two more rewards: one report passes as the third, and the next is refused.
        for (var fight = 0; fight < 2; fight++)
        {
            Meet(ann);
            ann.Call("GiveUp", Enter(ann).Room);
        }
        ann.Call("BossFightEnd", Boss(ann, "boss_info"), 0, 100f, Harms(ann, 100, ann, 100), 1);
        Pass(1);
        ann.Refused("BossFightEnd", Boss(ann, "boss_info"), 0, 100f, Harms(ann, 100, ann, 100), 1);
    }

    [Fact]
    public void Who_comes_back_after_long_fights_on_even_alone()
    {
        var (ann, bob) = (Raider(), Raider());
        Meet(ann, bob);
        var (fight, links) = Enter(ann, bob);
        Pass(6);
        links[1].Session.Close();
        Pass(40);
        var back = new Link(Server);
        back.LogIn(bob);
        // A new connection must log in and then use ReInRoom to get back into the running fight.
        Assert.Equal(0, back.Call("ReInRoom", fight).Code);
        Pass(5);
        ann.Call("GiveUp", fight);
        Pass(9);
        // Ann has given up, but the fight goes on for bob alone until he falls.
        Assert.DoesNotContain("EndFight", back.Pushes);
        back.Call("UserDie", fight, bob.Id, 1);
        Pass(1);
        var result = bob.Call<Hashtable>("BossFightEnd", Boss(bob, "boss_info"), 0, 100f, Harms(bob, 100, ann, 10), 0);
        // Ann left after 6 + 40 + 5 = 51 seconds, counted as 50. Bob's end comes at 61, counted as
        // 60, so his absence is not taken off. Sorting makes the order of the rows irrelevant.
        Assert.Equal([50, 60], ((IList)result["user_score"]!).Cast<Hashtable>().Select(static row => (int)row["fight_time"]!).Order());
    }

    [Theory]
    [InlineData("the first leaves")]
    [InlineData("the second leaves")]
    [InlineData("the second starts the game again")]
    [InlineData("the second searches for a duel")]
    [InlineData("the second is asked for a duel")]
    public void Two_who_are_matched_fight_unless_one_goes_in_the_five_seconds_before(string what)
    {
        var (ann, bob, eve) = (Raider(), Raider(), LogIn());
        foreach (var player in (TestPlayer[])[ann, bob]) player.Call("Matching", "boss");
        Pass(2);
        // Either of them may have become the owner, so the roles are read from the room. The first
        // user's id also names the room in ExitBossRoomUser.
        var (first, second) = (int)Users(ann)[0]["userid"]! == ann.Id ? (ann, bob) : (bob, ann);
        var (goes, stays) = what == "the first leaves" ? (first, second) : (second, first);
        if (what.EndsWith("leaves", StringComparison.Ordinal)) goes.Call("ExitBossRoomUser", first.Id);
        if (what.EndsWith("again", StringComparison.Ordinal)) goes.Call("CheckBattle");
        if (what.EndsWith("searches for a duel", StringComparison.Ordinal)) goes.Call("Matching", "1v1", 0);
        // An invitation from outside is refused and must not disturb the match; this is the one
        // case in which the fight still takes place.
        if (what.EndsWith("asked for a duel", StringComparison.Ordinal)) Assert.Equal("玩家正在游戏中无法约战", eve.Refused("InviteFriendToFight", goes.Id, 0));
        // Two seconds have passed since the search, and six more outlast the wait of five, so a
        // fight that is going to start has been announced.
        Pass(6);
        if (what.EndsWith("asked for a duel", StringComparison.Ordinal))
        {
            Fight(ann, bob);
            return;
        }
        Assert.DoesNotContain(goes.Pushes.Concat(stays.Pushes), static push => push.Method == "notice_user_fight");
        Assert.Single(stays.Pushes, static push => push.Method == "exit_boss_room_user");
        // Whoever stays behind is free at once and can search for a duel. In the case where the
        // other did so too, the two now meet there.
        stays.Call("Matching", "1v1", 0);
        if (!what.EndsWith("searches for a duel", StringComparison.Ordinal)) return;
        goes.Call("CheckMatching");
        PlayDuel(goes, stays);
    }

    static Hashtable Info(TestPlayer player) => player.Call<Hashtable>("GetBossRoomInfo");

    /// <summary>
    /// Keeps the room's order, in which the owner comes first.
    /// </summary>
    static List<Hashtable> Users(TestPlayer player) => [.. ((IList)Info(player)["users"]!).Cast<Hashtable>()];

    /// <summary>
    /// Asks the server anew each time and casts to int, so it suits the numbers in the answer but
    /// not its texts, such as "prize".
    /// </summary>
    static int Boss(TestPlayer player, string key) => (int)player.Call<Hashtable>("GetTodayBossInfo")[key]!;

    /// <summary>
    /// Rows for a report, the reporter's first. Passing the same player twice gives two rows with
    /// one id, as tests with a lone player do.
    /// </summary>
    static Hashtable[] Harms(TestPlayer own, float ofOwn, TestPlayer other, float ofOther) =>
    [
        new() { ["userid"] = own.Id, ["fight_time"] = 0f, ["score"] = ofOwn },
        new() { ["userid"] = other.Id, ["fight_time"] = 0f, ["score"] = ofOther },
    ];

    /// <summary>
    /// Each raise of the grade has its price, so experience and fragments are granted first.
    /// </summary>
    TestPlayer Raider(string? account = null)
    {
        var player = LogIn(account);
        player.Grant(ItemId.HeroExperience, 100_000);
        player.Grant(ItemId.HeroFragment, 10_000);
        player.Edit(static each =>
        {
            while (each.Get<Heroes>().Grade < Grade) each.Get<Heroes>().RaiseGrade();
        });
        return player;
    }

    /// <summary>
    /// Goes second by second instead of in one leap, so that steps which follow each other in a
    /// room or fight get their turn.
    /// </summary>
    void Pass(int seconds)
    {
        for (var second = 0; second < seconds; second++) Server.Duels.Advance(1);
    }

    /// <summary>Brings players, or one and a resident, into a matched fight.</summary>
    void Meet(params TestPlayer[] players)
    {
        foreach (var player in players) player.Call("Matching", "boss");
        // The first wait outlasts the ten seconds of searching, after which a lone player has a
        // resident; the second outlasts the five before the fight is announced.
        Pass(11);
        Pass(6);
    }

    /// <summary>Plays the fight into which the players were sent, and reports it.</summary>
    void Fight(params TestPlayer[] players)
    {
        Play(players);
        foreach (var player in players) player.Call("BossFightEnd", Boss(player, "boss_info"), 0, 100f, Harms(player, 100, players[0], 100), 1);
    }

    void Play(params TestPlayer[] players)
    {
        var (room, links) = Enter(players);
        // Long enough for the fight to count as played. Then all who entered fall, and two seconds
        // later each link must have heard the end.
        Pass(25);
        foreach (var (link, player) in links.Zip(players)) link.Call("UserDie", room, player.Id, 1);
        Pass(2);
        Assert.All(links, static link => Assert.Contains(link.Received, static push => push.Method == "EndFight"));
    }

    (int Room, Link[] Links) Enter(params TestPlayer[] players)
    {
        // Pushes of earlier fights stay in the list, so the last one names the current room.
        var room = (int)((Hashtable)players[0].Pushes.Last(static push => push.Method == "notice_user_fight").Values[0]!)["room_id"]!;
        Link[] links = [.. players.Select(player =>
        {
            var link = new Link(Server);
            link.LogIn(player);
            Assert.Equal(0, link.Call("InRoom", room, 0).Code);
            return link;
        })];
        // Readiness is reported once all are in the room, so the fight cannot start without one of
        // them.
        foreach (var link in links) link.Call("ReadyProgress", room, 100);
        return (room, links);
    }
}
