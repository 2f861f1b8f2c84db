/*
 * Plays whole arena matches against the local server: taking the throne, challenges, bets, payment
 * by letter, residents, and limits on what a visitor may do. Enter gives a Visitor with a player
 * connection and a Link in the arena's room, and Act, Refusal and Look speak through that link.
 * Time has two sources: Pass moves the server's clock and gives the arenas a turn, while
 * Server.Duels.Advance runs a duel. A fight between players therefore goes Act, Pass, then Begin
 * or Fight.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class ArenaTests : ServerTest
{
    /// <summary>
    /// The argument of Take tells the two uses apart: 1 takes an empty throne, 2 challenges its
    /// master.
    /// </summary>
    const int Zone = 1, Take = 1, Bet = 2, Rename = 5, OnMaster = 1, OnChallenger = 2;

    [Fact]
    public void A_challenger_beats_the_master_and_whoever_bet_on_him_is_paid()
    {
        var arena = EmptyArena();
        var (ann, bob, cid) = (Enter(arena), Enter(arena), Enter(arena));
        Assert.Equal(0, Act(ann, arena, Take, 1).Code);
        Assert.Equal(("您已经是擂主,无法攻擂", true), (Refusal(ann, arena, Take, 2), true));
        // Bets need two opponents, so they are refused until bob has challenged.
        Assert.Equal("现在没有比赛可以竞猜", Refusal(cid, arena, Bet, OnMaster));
        Assert.Equal(0, Act(bob, arena, Take, 2).Code);
        Assert.Equal("比赛双方不能竞猜", Refusal(bob, arena, Bet, OnChallenger));
        var coins = cid.Player.Count(ItemId.Coin);
        Assert.Equal(0, Act(cid, arena, Bet, OnChallenger).Code);
        Assert.Equal("每场只能竞猜一次", Refusal(cid, arena, Bet, OnMaster));
        Assert.Equal(coins - 100, cid.Player.Count(ItemId.Coin));
        // The server reports the side that was bet on, here 2 for the challenger.
        Assert.Equal(2, cid.Link.Call("GetUserChatUsers", arena).Value is Hashtable own ? own["betstatus"] : null);

        // After this wait the opponents have been called to their duel, and Begin can find the
        // room in their pushes.
        Pass(15);
        var (points, chests) =
            (bob.Player.Read(player => player.Get<Standing>().Points), bob.Player.Read(player => player.Get<Chests>().Slots.Count(slot => slot is not null)));
        Fight(winner: bob.Player, loser: ann.Player);
        var state = Look(cid, arena);
        Assert.Equal([bob.Player.Id], Ids(state));
        Assert.Equal((0, 0L), (state["startfight"], state["fighttime"]));
        // The count from before the stake is the lower limit: a winner gets at least his 100 back,
        // and at most 200 beyond that count.
        Assert.InRange(cid.Player.Count(ItemId.Coin), coins, coins + 200);
        // An arena fight brings the winner a chest but leaves his standing points as they were.
        Assert.Equal((points, chests + 1),
            bob.Player.Read(player => (player.Get<Standing>().Points, player.Get<Chests>().Slots.Count(slot => slot is not null))));
        // A new master has a pause before the next challenge.
        Assert.Equal("擂主正在休息，请稍等", Refusal(ann, arena, Take, 2));
    }

    [Fact]
    public void A_master_is_paid_by_letter_when_he_leaves_or_stays_away_or_the_server_restarts()
    {
        var arena = EmptyArena();
        var ann = Defend(arena);
        ann.Link.Call("OutRoom", Zone, arena);
        // One defended fight is worth 100 to 110 coins, the same in all three ways of ending.
        Assert.InRange(LetterCoins(ann.Player), 100, 110);

        var bob = Defend(arena);
        bob.Link.Session.Close();
        // Bob still holds the arena 170 seconds after his connection closed and has lost it after
        // 190, so the limit lies between the two.
        Pass(170);
        Assert.Equal(arena, bob.Player.Call<Hashtable>("GetCurrenArena")["room_id"]);
        Pass(20);
        Assert.Null(bob.Player.Call("GetCurrenArena"));
        Assert.InRange(LetterCoins(bob.Player), 100, 110);

        Defend(arena, "cid");
        Restart();
        // The restart ends the reign, and the player is fetched again by account name to read his
        // letters.
        Assert.InRange(LetterCoins(LogIn("cid")), 100, 110);
    }

    [Fact]
    public void Stakes_in_two_arenas_come_back_when_the_server_restarts()
    {
        LogIn("ann").Edit(static player =>
        {
            var purse = player.Get<ArenaPurse>();
            for (var arena = 0; arena < 3; arena++) purse.Bet();
            // One of three stakes is settled for 250, which leaves two open. At 100 each they make
            // the 200 that come by letter after the restart.
            Assert.Equal(250, purse.Settle(250));
        });
        Restart();
        Assert.Equal(200, LetterCoins(LogIn("ann")));
    }

    [Fact]
    public void Who_is_at_home_is_called_by_a_master_who_waits_and_once_a_day_by_a_resident()
    {
        var (eve, bob) = (LogIn("eve"), LogIn("bob"));
        // Before both players are raised to grade 8 below, seven minutes bring no invitation.
        Assert.Empty(InvitationsIn(7));
        foreach (var guest in new[] { eve, bob }) guest.Edit(static player =>
        {
            player.Inventory.Grant([(ItemId.HeroExperience, 100000), (ItemId.HeroFragment, 1000)]);
            while (player.Get<Heroes>().Grade < 8) player.Get<Heroes>().RaiseGrade();
        });
        Assert.True(Resident.Find(MasterOf(InvitationsIn(1).Single())) is not null);
        // The resident's call for the day has been used up, so twelve more minutes stay quiet.
        Assert.Empty(InvitationsIn(12));
        var arena = EmptyArena();
        Defend(arena, "bob");
        // A player who waits as master calls others although the resident's call has already come
        // that day.
        var call = InvitationsIn(15)[0];
        Assert.Equal((Zone, arena), (call["room_type"], call["room_id"]));
        Assert.InRange((int)call["coin"]!, 200, 220);

        List<Hashtable> InvitationsIn(int minutes)
        {
            // Cleared first, so that a result holds only the invitations of its own span of time.
            eve.Pushes.Clear();
            // Seven minutes make 14 steps of 30 seconds, with a call by eve after each one.
            for (var half = minutes * 2; half > 0; half--)
            {
                Pass(30);
                eve.Call("GetUserWatchInfo");
            }
            return [.. eve.Pushes.Where(static push => push.Method == "ArenaInvite").Select(static push => (Hashtable)push.Values[0]!)];
        }

        // A fresh visitor looks at the arena, so eve herself remains at home and can still be
        // invited.
        int MasterOf(Hashtable invitation) => Ids(Look(Enter((int)invitation["room_id"]!), (int)invitation["room_id"]!))[0];
    }

    [Fact]
    public void Two_residents_fight_through_a_client_that_ends_with_the_last_visitor()
    {
        var arena = HeldArena();
        var ann = Enter(arena);
        Look(ann, arena);
        // With a visitor watching, a second resident comes to challenge the first within 31
        // seconds.
        Pass(31);
        Assert.Equal(2, Ids(Look(ann, arena)).Length);
        Pass(15);
        var order = Bouts.Single().Order!;
        var host = new Link(Server);
        // The test plays the part of the bout's client, using the id and secret from the order
        // that would have started it.
        Assert.Equal(0, host.Call("MLoginBattle", order.ClientId, order.Secret).Code);
        Assert.Equal(0, host.Call("InRoom", order.Room, 0).Code);
        host.Call("ReadyProgress", order.Room, 100);
        Server.Duels.Advance(.5);
        // The watching player is led to the very room in which the client runs the bout.
        Assert.Equal(order.Room, ann.Player.Call<Hashtable>("ReadyWatchFight", order.Resident)["room_id"]);
        var master = Ids(Look(ann, arena))[0];
        host.Call("UserDie", order.Room, master, 1);
        Server.Duels.Advance(25);
        // The master was reported dead, so the single user left must be the challenger.
        Assert.NotEqual(master, Assert.Single(Ids(Look(ann, arena))));
        Assert.True(Bouts.Single().HasEnded);

        // Long enough for the next bout to start, with a second client that must be running before
        // the visitor leaves.
        Pass(120);
        Assert.False(Bouts[1].HasEnded);
        ann.Link.Session.Close();
        Pass(1);
        Pass(1);
        Assert.True(Bouts[1].HasEnded);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void When_the_client_of_a_bout_is_late_or_crashes_the_bets_go_back_and_the_next_bout_has_a_new_one(bool crashes)
    {
        var arena = HeldArena();
        var ann = Enter(arena);
        Look(ann, arena);
        Pass(31);
        // A client that is ready and then ends has crashed; one that never becomes ready is late.
        Bouts.Single().IsReady = crashes;
        Act(ann, arena, Bet, OnMaster);
        // Counted after the stake was paid, so its return shows as 100 more.
        var coins = ann.Player.Count(ItemId.Coin);
        Pass(15);
        Bouts.Single().HasEnded |= crashes;
        // A crash is noticed within a second, while a late client is given up only after up to a
        // minute.
        Pass(crashes ? 1 : 60);
        Assert.Single(Ids(Look(ann, arena)));
        Assert.Equal(coins + 100, ann.Player.Count(ItemId.Coin));
        Pass(120);
        // The failed bout doesn't block the arena: a second client has been started and is still
        // running.
        Assert.Equal((2, false), (Bouts.Count, Bouts[^1].HasEnded));
    }

    [Theory]
    [InlineData("the master doesn't come")]
    [InlineData("the challenger withdraws")]
    public void Nobody_keeps_an_arena_by_not_coming(string what)
    {
        var arena = EmptyArena();
        var (ann, bob) = (Enter(arena), Enter(arena));
        Act(ann, arena, Take, 1);
        Assert.Equal(0, Act(bob, arena, Take, 2).Code);
        // A challenger who leaves and comes back can't challenge again at once; the reply speaks
        // of waiting in vain.
        if (what == "the challenger withdraws")
        {
            bob.Link.Call("OutRoom", Zone, arena);
            bob.Link.Call("InChatRoom", arena);
            Assert.Contains("白等", Refusal(bob, arena, Take, 2));
            return;
        }
        Pass(15);
        var room = (int)((Hashtable)bob.Player.Pushes.Last(static push => push.Method == "AcceptArenaFight").Values[0]!)["room_id"]!;
        var link = new Link(Server);
        link.LogIn(bob.Player);
        link.Call("InRoom", room, 0);
        // Only bob has entered the duel room. After these seconds the absent master loses, and the
        // throne is bob's.
        Server.Duels.Advance(31);
        Server.Duels.Advance(1);
        Assert.Equal([bob.Player.Id], Ids(Look(bob, arena)));
    }

    /// <summary>
    /// In the first case ann also leaves before the challenge, which blocks it until she is back.
    /// In both cases she then goes home between challenge and fight.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_master_who_has_gone_home_is_not_called_back(bool beforeTheChallenge)
    {
        var arena = EmptyArena();
        var (ann, bob) = (Enter(arena), Enter(arena));
        Act(ann, arena, Take, 1);
        if (beforeTheChallenge)
        {
            ann.Player.Call("LeftRoom", arena);
            Assert.Equal("擂主暂时离开了，请稍等", Refusal(bob, arena, Take, 2));
            // Her return to the room makes the challenge below possible.
            Assert.Equal(0, ann.Link.Call("InChatRoom", arena).Code);
        }
        Assert.Equal(0, Act(bob, arena, Take, 2).Code);
        Pass(2);
        ann.Player.Call("LeftRoom", arena);
        Pass(15);
        // When the fight falls due, the throne passes to bob without a duel, and ann gets no call
        // to it.
        Assert.Equal([bob.Player.Id], Ids(Look(bob, arena)));
        Assert.DoesNotContain(ann.Player.Pushes, static push => push.Method == "AcceptArenaFight");
    }

    /// <summary>
    /// The border lies between 24 and 26 seconds of fighting.
    /// </summary>
    [Theory]
    [InlineData(24, 0)]
    [InlineData(26, 1)]
    public void A_defended_fight_counts_for_the_ranking_once_it_has_lasted_as_long_as_a_duel_can(double seconds, int counted)
    {
        var arena = EmptyArena();
        var (ann, bob) = (Enter(arena), Enter(arena));
        Act(ann, arena, Take, 1);
        Act(bob, arena, Take, 2);
        Pass(15);
        var (room, _) = Begin(ann.Player, bob.Player);
        Server.Duels.Advance(seconds);
        bob.Player.Call("GiveUp", room);
        // The defence itself counts in both cases; only the number for the season depends on the
        // length.
        Assert.Equal((1, counted), ann.Player.Read(static player => (player.Get<ArenaPurse>().Defended, player.Get<ArenaPurse>().InSeason)));
    }

    [Fact]
    public void Others_see_somebody_do_twenty_things_a_minute_in_the_arenas_and_no_more()
    {
        var arena = EmptyArena();
        var (ann, bob) = (Enter(arena), Enter(arena));
        Act(ann, arena, Take, 1);
        // TakeWhile stops at the first refusal, so the count is the number of names that went
        // through: 20 less the entry and the taking of the throne. Numbering starts at 0, hence 17
        // as the last name shown.
        var names = Enumerable.Range(0, 30).TakeWhile(number => Act(ann, arena, Rename, $"小铺{number}").Code == 0).Count();
        // He has come in and taken the throne, too.
        Assert.Equal(18, names);
        Assert.Equal("小铺17", Look(bob, arena)["arenaname"]);
        ann.Link.Call("OutRoom", Zone, arena);
        Assert.Equal("操作太频繁了，请稍等", ann.Link.Call("InChatRoom", arena).Value);
        // Twenty actions a minute make one every three seconds, so this wait frees exactly one.
        Server.Skip(TimeSpan.FromSeconds(3));
        Assert.Equal(0, ann.Link.Call("InChatRoom", arena).Code);
        // Bob can take the throne as an empty one, because ann gave it up by leaving.
        Assert.Equal(0, Act(bob, arena, Take, 1).Code);
    }

    [Fact]
    public void Only_who_is_in_the_arena_acts_there_and_only_its_master_names_it()
    {
        var arena = EmptyArena();
        var (ann, bob) = (Enter(arena), Enter(arena));
        // Picks a neighbour within the same zone: the arena before this one, or the next if this
        // is the first.
        Assert.Equal("你不在这个房间里", Refusal(ann, arena == Zone * 100 + 1 ? arena + 1 : arena - 1, Take, 1));
        Act(ann, arena, Take, 1);
        Assert.Equal("宝座已经有人了", Refusal(bob, arena, Take, 1));
        Assert.Equal("玩家正在游戏中无法约战", bob.Player.Refused("InviteFriendToFight", ann.Player.Id, 0));
        Assert.Equal("只有擂主可以这样做", Refusal(bob, arena, Rename, "小铺"));
        Assert.Equal("这个名字不能用", Refusal(ann, arena, Rename, "一二三四五六七八"));
        Assert.Equal(0, Act(ann, arena, Rename, "小铺").Code);
        Assert.Equal("小铺", Look(bob, arena)["arenaname"]);
        // Two hundred further on lies an arena two zones up, where a new player's standing doesn't
        // fit.
        Assert.Equal("你的威望不在这个擂台的范围里", Refusal(Enter(arena + 200), arena + 200, Take, 1));
    }

    /// <summary>
    /// The zone is the arena's number without its last two digits: 109 / 100 gives 1.
    /// </summary>
    static (int Code, object? Value) Act(Visitor visitor, int arena, int action, object argument) =>
        visitor.Link.Call("ArenaAction", arena / 100, arena, action, argument);

    /// <summary>
    /// Null means that the action went through, or that the refusal carried no text.
    /// </summary>
    static string? Refusal(Visitor visitor, int arena, int action, object argument) =>
        Act(visitor, arena, action, argument) is (not 0, string reason) ? reason : null;

    static Hashtable Look(Visitor visitor, int arena) => (Hashtable)visitor.Link.Call("GetArenaData", arena / 100, arena).Value!;

    /// <summary>
    /// The master comes first and a challenger second; the tests rely on that order when they index
    /// the result.
    /// </summary>
    static int[] Ids(Hashtable arena) => [.. ((IEnumerable)arena["users"]!).Cast<Hashtable>().Select(user => (int)user["id"]!)];

    static int LetterCoins(TestPlayer player) => player.Read(
        each => each.Get<Letters>().All.Where(letter => letter.Letter.MainTitle == "擂台奖励").Sum(letter => Prizes.Parse(letter.Goods).CountOf(ItemId.Coin)));

    /// <summary>
    /// The zone is asked for before the room is entered, and the entry itself must succeed. Without
    /// an account name a player of its own is logged in.
    /// </summary>
    Visitor Enter(int arena, string? account = null)
    {
        var player = LogIn(account);
        player.Call("GetArenaZone", arena / 100);
        var link = new Link(Server);
        link.LogIn(player, "MLoginChat");
        Assert.Equal(0, link.Call("InChatRoom", arena).Code);
        return new(player, link);
    }

    /// <summary>Somebody takes the arena and wins against the first resident who comes.</summary>
    Visitor Defend(int arena, string? account = null)
    {
        var master = Enter(arena, account);
        Act(master, arena, Take, 1);
        while (master.Player.Pushes.TrueForAll(static push => push.Method != "AcceptArenaFight")) Pass(5);
        // Index 1 is the challenger, here the resident who must lose. He has no link, so the
        // master's link reports his death.
        var resident = Ids(Look(master, arena))[1];
        var room = (int)((Hashtable)master.Player.Pushes.Last(static push => push.Method == "AcceptArenaFight").Values[0]!)["room_id"]!;
        var link = new Link(Server);
        link.LogIn(master.Player);
        link.Call("InRoom", room, 0);
        link.Call("ReadyProgress", room, 100);
        Server.Duels.Advance(.5);
        link.Call("UserDie", room, resident, 1);
        // The duel needs this time after the death to end and be credited to the arena.
        Server.Duels.Advance(25);
        return master;
    }

    int EmptyArena() => FindArena(static users => users == 0);

    int HeldArena() => FindArena(static users => users == 1);

    /// <summary>
    /// Looks through the zone as a newly logged-in player and takes the first match; First throws
    /// if no arena has the wanted number of users.
    /// </summary>
    int FindArena(Predicate<int> users) => ((IEnumerable)LogIn().Call<Hashtable>("GetArenaZone", Zone)["data"]!).Cast<Hashtable>()
        .Where(arena => users(Ids(arena).Length)).Select(arena => (int)arena["arenaid"]!).First();

    /// <summary>
    /// Pass(170) makes five steps of 30 seconds and one of 20, each followed by 0.6 seconds of duel
    /// time in which the arenas get their turn. A wait of zero does nothing.
    /// </summary>
    void Pass(double seconds)
    {
        // Half a minute at a time, since the arenas look at the clock only now and then.
        for (; seconds > 0; seconds -= 30)
        {
            Server.Skip(TimeSpan.FromSeconds(Math.Min(30, seconds)));
            Server.Duels.Advance(.6);
        }
    }

    /// <summary>
    /// The players must already have been called to the fight. Begin keeps their order, so links[1]
    /// belongs to the loser.
    /// </summary>
    void Fight(TestPlayer winner, TestPlayer loser)
    {
        var (room, links) = Begin(winner, loser);
        links[1].Call("UserDie", room, loser.Id, 1);
        Server.Duels.Advance(25);
    }

    (int Room, Link[] Links) Begin(params TestPlayer[] players)
    {
        // The last call is taken, since a player may have been called to earlier fights too.
        var room = (int)((Hashtable)players[0].Pushes.Last(push => push.Method == "AcceptArenaFight").Values[0]!)["room_id"]!;
        Link[] links = [.. players.Select(_ => new Link(Server))];
        foreach (var (link, player) in links.Zip(players))
        {
            link.LogIn(player);
            Assert.Equal(0, link.Call("InRoom", room, 0).Code);
        }
        // Progress is reported only after all players are in the room, and the half second then
        // lets the duel start.
        foreach (var link in links) link.Call("ReadyProgress", room, 100);
        Server.Duels.Advance(.5);
        return (room, links);
    }

    sealed record Visitor(TestPlayer Player, Link Link);
}
