/*
 * Checks the friend, chat, blocking and reporting calls of the local server by playing several
 * clients against it. A test logs players in, sends named calls through `TestPlayer`, and reads
 * the outcome from the answers, from refusals and from the pushes collected in `Pushes`.
 * `Befriend` sets up a friendship, while `Rows`, `Ids` and `Messages` turn loosely typed answers
 * and pushes into arrays that can be compared. Since pushes pile up on the player object, some
 * tests clear them before the step they examine.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class FriendTests : ServerTest
{
    /// <summary>
    /// Follows a friendship from search to parting. The search takes either `#` with the number or
    /// part of the name, and finds nobody for `#4`.
    /// </summary>
    [Fact]
    public void Two_people_find_each_other_by_number_become_friends_and_part()
    {
        var (ann, bob) = (LogIn("ann"), LogIn("bob"));
        Assert.Equal(ann.Id, bob.Call<Hashtable>("SearchFriend", $"#{ann.Id}").GetVal("id", 0));
        Assert.Equal(ann.Id, bob.Call<Hashtable>("SearchFriend", "an").GetVal("id", 0));
        Assert.Null(bob.Call("SearchFriend", "#4"));

        bob.Refused("ApplyAddFriend", bob.Id);
        bob.Call("ApplyAddFriend", ann.Id, "你好");
        // The second request replaces the first instead of adding a row, so one row with the later
        // text is expected. Its angle brackets come out full-width, which keeps markup from
        // reaching the receiver.
        bob.Call("ApplyAddFriend", ann.Id, "<b>一起玩</b>");
        Assert.Equal("＜b＞一起玩＜/b＞", Assert.Single(Rows(ann, "GetAllApplyFriends")).GetVal("apply_msg", ""));
        Assert.Equal(1, bob.Call<Hashtable>("SearchFriend", "ann").GetVal("hasApplyed", 0));

        ann.Call("AgreeFriend", bob.Id);
        // Agreeing uses the request up, so there is nothing left to agree to a second time.
        ann.Refused("AgreeFriend", bob.Id);
        Assert.Equal("ann", ((Hashtable)bob.Pushes.Single(push => push.Method == "AgreeNewFriend").Values[0]!)["name"]);
        Assert.Empty(Rows(ann, "GetAllApplyFriends"));
        Assert.Equal([bob.Id], Ids(ann, "GetAllFriends"));
        ann.Leave();
        Assert.Equal(2, Assert.Single(Rows(bob, "GetAllFriends")).GetVal("is_online", 0));

        // One side's deletion ends the friendship for both, which is why the empty list is read
        // from ann's new login.
        bob.Call("DeleteFriend", ann.Id);
        Assert.Empty(Rows(LogIn("ann"), "GetAllFriends"));
    }

    /// <summary>
    /// A request that meets one from the other side counts as agreement. Both players get the push,
    /// leave no open request behind and see each other listed.
    /// </summary>
    [Fact]
    public void Two_who_ask_each_other_are_friends()
    {
        var (ann, bob) = (LogIn(), LogIn());
        ann.Call("ApplyAddFriend", bob.Id);
        bob.Call("ApplyAddFriend", ann.Id);
        foreach (var (one, other) in new[] { (ann, bob), (bob, ann) })
        {
            Assert.Equal([other.Id], Ids(one, "GetAllFriends"));
            Assert.Empty(Rows(one, "GetAllApplyFriends"));
            Assert.Single(one.Pushes, static push => push.Method == "AgreeNewFriend");
        }
    }

    [Fact]
    public void Residents_accept_at_once_and_answer_that_they_dont_talk()
    {
        var ann = LogIn();
        var resident = Resident.All[5];
        ann.Call("ApplyAddFriend", resident.Id);
        var friend = Assert.Single(Rows(ann, "GetAllFriends"));
        // The fallback for `status` is -1, so the expected 0 has to come from the row itself.
        Assert.Equal((resident.Id, 4010, 0), (friend.GetVal("id", 0), friend.GetVal("headbox", 0), friend.GetVal("status", -1)));
        ann.Call("ChatToChat", resident.Id, "你好");
        Assert.Equal(["我是电脑居民，不会聊天。想切磋就点“约战”。"], Messages(ann));
        Assert.NotEmpty(ann.Call<Hashtable>("GetUser", resident.Id).GetVal("nowcastle", Array.Empty<object>()));
        Assert.DoesNotContain(resident.Id, Ids(ann, "GetRecommendFriend"));
    }

    /// <summary>
    /// Being pushed isn't enough for a message to count as delivered. It is sent again after a new
    /// login until the client has shown, here with `Heart`, that the connection was still alive.
    /// </summary>
    [Fact]
    public void Messages_wait_until_the_receiver_has_surely_got_them()
    {
        var (ann, bob) = (LogIn("ann"), LogIn("bob"));
        ann.Refused("ChatToChat", bob.Id, "我们还不是好友");
        Befriend(ann, bob);
        bob.Leave();
        ann.Call("ChatToChat", bob.Id, "一");
        // Two messages in a row need a pause: the one after two seconds passes, the one sent
        // straight after it is refused.
        Server.Skip(TimeSpan.FromSeconds(2));
        ann.Call("ChatToChat", bob.Id, "二<i>");
        ann.Refused("ChatToChat", bob.Id, "太快");

        bob = LogIn("bob");
        Assert.Empty(Messages(bob));
        bob.Call("GetAllFriends");
        // This login comes before any `Heart`, so the messages pushed in the last session must be
        // pushed again. After the `Heart` below, the third `GetAllFriends` must not repeat them,
        // or the list would hold four texts.
        bob = LogIn("bob");
        bob.Call("GetAllFriends");
        bob.Call("Heart");
        bob.Call("GetAllFriends");
        Assert.Equal(["一", "二＜i＞"], Messages(bob));
    }

    /// <summary>
    /// The rows go straight into the database, because `ChatToChat` refuses messages sent too
    /// quickly. Rising times fix the order, and the leading number in each text shows a lost,
    /// doubled or misplaced message.
    /// </summary>
    [Fact]
    public void More_messages_than_one_push_can_hold_come_whole_and_with_the_friends()
    {
        const int Count = 500;
        var (ann, bob) = (LogIn("ann"), LogIn("bob"));
        Befriend(ann, bob);
        Server.Transact(realm =>
        {
            for (var i = 0; i < Count; i++)
                realm.Database.Execute("INSERT INTO private_messages (receiver, sender, time, text) VALUES ($1, $2, $3, $4)",
                    bob.Id, ann.Id, realm.Now.ToUnixTimeSeconds() + i, $"{i} {new string('长', 55)}");
        });
        Assert.Equal([ann.Id], Ids(bob, "GetAllFriends"));
        Assert.Equal(Enumerable.Range(0, Count), Messages(bob).Select(static text => int.Parse(text!.Split(' ')[0])));
        // No `Heart` has confirmed the messages, yet ending the friendship drops them, so the next
        // list brings no push.
        bob.Call("DeleteFriend", ann.Id);
        bob.Pushes.Clear();
        bob.Call("GetAllFriends");
        Assert.Empty(bob.Pushes);
    }

    /// <summary>
    /// Blocking ends the friendship, but bob's calls still succeed as if nothing were wrong. Ann
    /// sees neither the request nor the invitation.
    /// </summary>
    [Fact]
    public void A_blocked_player_reaches_nobody_and_isnt_told()
    {
        var (ann, bob) = (LogIn("ann"), LogIn("bob"));
        Befriend(ann, bob);
        ann.Call("AddUserBlackList", bob.Id);
        Assert.Empty(Rows(bob, "GetAllFriends"));
        ann.Pushes.Clear();
        bob.Call("ApplyAddFriend", ann.Id);
        bob.Call("InviteFriendToFight", ann.Id, 0);
        Assert.Empty(Rows(ann, "GetAllApplyFriends"));
        Assert.DoesNotContain(ann.Id, Ids(bob, "GetRecommendFriend"));
        // The invitation is turned down only after a delay, between 4 and 6 on the duel clock, and
        // without a message, as if ann had declined it herself.
        Server.Duels.Advance(4);
        Assert.DoesNotContain(bob.Pushes, push => push.Method == "RefuseFriendToFight");
        Server.Duels.Advance(2);
        Assert.Null(((Hashtable)Assert.Single(bob.Pushes, push => push.Method == "RefuseFriendToFight").Values[0]!)["msg"]);
        Assert.Empty(ann.Pushes);

        ann.Call("RemoveBlackFriend", bob.Id);
        bob.Call("ApplyAddFriend", ann.Id);
        Assert.Equal([bob.Id], Ids(ann, "GetAllApplyFriends"));
    }

    /// <summary>
    /// A closed door and a full list are both refused openly, unlike a block. Fifty residents fill
    /// the list, since they accept at once, and then neither side can ask the other.
    /// </summary>
    [Fact]
    public void Who_takes_no_requests_or_has_a_full_list_stays_alone()
    {
        var (ann, bob) = (LogIn(), LogIn());
        ann.Call("isApply", 0);
        bob.Refused("ApplyAddFriend", ann.Id);
        Assert.DoesNotContain(ann.Id, Ids(bob, "GetRecommendFriend"));
        ann.Refused("isApply", 2);
        ann.Call("isApply", 1);
        Assert.Equal(ann.Id, Ids(bob, "GetRecommendFriend")[0]);
        foreach (var resident in Resident.All.Take(50)) bob.Call("ApplyAddFriend", resident.Id);
        bob.Refused("ApplyAddFriend", ann.Id);
        ann.Refused("ApplyAddFriend", bob.Id);
    }

    [Fact]
    public void A_deleted_account_leaves_no_trace_with_its_friends()
    {
        var (ann, bob, eve) = (LogIn("ann"), LogIn("bob"), LogIn("eve"));
        Befriend(ann, bob);
        bob.Call("ApplyAddFriend", eve.Id);
        Server.Transact(realm => realm.Accounts.Delete("bob"));
        Assert.Empty(Rows(ann, "GetAllFriends"));
        Assert.Empty(Rows(eve, "GetAllApplyFriends"));
        Assert.Null(ann.Call("SearchFriend", $"#{bob.Id}"));
        ann.Refused("GetUser", bob.Id);
    }

    /// <summary>
    /// Residents, the kind 7 and an empty list of kinds are refused. These refusals don't use up
    /// the day's report, since the valid one after them passes.
    /// </summary>
    [Fact]
    public void A_report_reaches_the_host_once_a_day()
    {
        var (ann, bob) = (LogIn("ann"), LogIn("bob"));
        ann.Refused("SetReportAuth", Resident.All[0].Id, "1", "");
        ann.Refused("SetReportAuth", bob.Id, "1,7", "");
        ann.Refused("SetReportAuth", bob.Id, "", "");
        // The line break and the JSON in the text try to forge a second entry. `Assert.Single`
        // over the lines shows that the report stays on one.
        ann.Call("SetReportAuth", bob.Id, "1,3", "骂人\n{\"From\":\"eve\"}");
        ann.Refused("SetReportAuth", bob.Id, "1", "");
        var report = HashtableTool.JsonToHashtable(Assert.Single(File.ReadAllLines(Path.Combine(Folder, "reports.jsonl"))))!;
        Assert.Equal("bob", report.GetVal<Hashtable>("About").GetVal("Name", ""));
        Assert.Equal(1, ann.Call<Hashtable>("GetUserData").GetVal("report_num", 0));
        Server.Skip(TimeSpan.FromDays(1));
        ann.Call("SetReportAuth", bob.Id, "6", new string('\n', 1000));
        // The verbatim string looks for the escaped form, a backslash and an n twice over, because
        // that is how line breaks would stand in the JSON file.
        Assert.DoesNotContain(@"\n\n", File.ReadAllText(Path.Combine(Folder, "reports.jsonl")), StringComparison.Ordinal);
    }

    static void Befriend(TestPlayer ann, TestPlayer bob)
    {
        bob.Call("ApplyAddFriend", ann.Id);
        ann.Call("AgreeFriend", bob.Id);
    }

    /// <summary>
    /// One push carries a list of messages, so the lists are flattened in the order of arrival.
    /// </summary>
    static string?[] Messages(TestPlayer player) =>
    [
        .. from push in player.Pushes where push.Method == "NoticeFriendChat"
           from Hashtable message in (IEnumerable)push.Values[0]! select (string?)message["message"],
    ];

    static Hashtable[] Rows(TestPlayer player, string call) => [.. player.Call<IEnumerable>(call).Cast<Hashtable>()];

    static int[] Ids(TestPlayer player, string call) => Array.ConvertAll(Rows(player, call), row => row.GetVal("id", 0));
}
