/*
 * Duels are played here from matching to verdict, against residents and between two players. A
 * player queues on the game connection, Enter takes the room from CheckMatching and joins it on a
 * separate fight connection, and Begin reports both sides ready and runs the start. From then on
 * the tests send reports and event batches and move time with Server.Duels.Advance. Meet does all
 * of this for two players, and Verdict reads the result that was pushed. The room number is shared
 * through a field, so Enter has to come before any call that names the room.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class DuelTests : ServerTest
{
    /// <summary>
    /// Enter overwrites this each time. The two sides of a match get the same number, but after a
    /// second match the earlier room can no longer be reached through it.
    /// </summary>
    int room;

    [Fact]
    public void A_beginner_who_beats_a_resident_is_paid_once_and_welcomed()
    {
        var ann = LogIn();
        var coins = ann.Count(ItemId.Coin);
        ann.Call("Matching", "1v1", 0);
        // Nobody else is waiting, so there is no match until some seconds have passed and a
        // resident steps in.
        Assert.Null(ann.Call("CheckMatching"));
        Server.Duels.Advance(3);
        var link = Enter(ann, out var setup);
        // Once the duel is entered, the search can't be cancelled any more.
        Assert.Equal(-4, ann.Try("CancelMatching", "1v1").Code);
        var resident = setup.formations[setup.npcIds.Single()];
        Assert.Equal((ann.Id, 100002, 1, 1f), (setup.idList[0], resident.roleid, resident.AI_Type, resident.hp_strength));
        Begin(link);

        // The death is reported twice, the second time after the verdict. The coins must rise by
        // 80 only once, and Verdict fails if a second EndFight was pushed.
        for (var sent = 0; sent < 2; sent++)
        {
            link.Call("UserDie", room, resident.userid, 1);
            Server.Duels.Advance(5);
        }
        Assert.Equal((1, 30, coins + 80), (Verdict(ann), ann.Read(player => player.Get<Standing>().Points), ann.Count(ItemId.Coin)));
        Assert.Equal("1,3", ann.Call<Hashtable>("ConfirmEndFight")["user_get_dayprize_num"]);
        var ofResident = ann.Call<IEnumerable>("GetUserFightRecords", resident.userid).Cast<IEnumerable>().Single().Cast<Hashtable>();
        // The resident's own record shows the same duel from both sides: 0 for his loss and 1 for
        // ann's win.
        Assert.Equal([(resident.userid, 0), (ann.Id, 1)], ofResident.Select(static side => (side.GetVal("userid", 0), side.GetVal("is_win", -1))));
        ann.Edit(player =>
        {
            // The card is looked up before the chest is opened, because Open changes the player
            // from whom Welcome works it out. Unlock then succeeds only if the chest really held
            // enough fragments of that card.
            var next = Card.OfFragment(ChestContents.Welcome(player, CardKind.Skill)[0].Item);
            player.Get<Chests>().Open(1, withGems: false);
            player.Get<Skills>().Unlock(next.Id);
        });
    }

    [Theory]
    [InlineData(10, 0, 0, 5, .8f)]
    [InlineData(12, 0, 0, 6, 1)]
    [InlineData(13, 3, 3, 4, .63f)]
    [InlineData(50, 20, 0, 5, 1)]
    public void Past_the_first_opponents_a_resident_is_as_strong_as_the_player_stronger_after_wins_and_weaker_after_losses(
        int wins, int losses, int lossesInARow, int grade, float health)
    {
        var ann = LogIn();
        ann.Grant(ItemId.HeroExperience, 1000);
        ann.Grant(ItemId.HeroFragment, 100);
        ann.Edit(player =>
        {
            while (player.Get<Heroes>().Grade < 5) player.Get<Heroes>().RaiseGrade();
            // The record is written directly instead of being played, so each row tests just these
            // three numbers against a player whose grade the loop has raised to 5.
            var standing = player.Get<Standing>();
            (standing.Wins, standing.Losses, player.Get<DuelHistory>().LossStreak) = (wins, losses, lossesInARow);
            var strongest = Contender.Of(Resident.All[^1], player).Formation;
            // Health is compared with a tolerance of .01, since it is a computed float: .63 stands
            // for anything between .62 and .64.
            Assert.Equal((grade, health), (strongest.rolelv, strongest.hp_strength), static (a, b) => a.Item1 == b.Item1 && Math.Abs(a.Item2 - b.Item2) < .01f);
        });
    }

    [Theory]
    [InlineData("a beginner meets a resident", true)]
    [InlineData("a beginner with 500 points meets a resident", false)]
    [InlineData("a pupil of the castle meets a resident", false)]
    [InlineData("a builder meets a resident", false)]
    [InlineData("two beginners meet", false)]
    public void Only_against_residents_beginners_fight_from_the_guides_castle(string who, bool guided)
    {
        const string Own = """[{"x":7,"y":0,"id":7000}]""";
        var (ann, bob) = (LogIn(), LogIn());
        foreach (var player in (TestPlayer[])[ann, bob])
        {
            // With step 7 of the guide taken away the player counts as a beginner. The pupil gets
            // it back through SetGuide below.
            player.Edit(static player => player.Get<Guides>().Done.Remove(7));
            // Everybody begins with six layouts that are alike.
            var changed = who.Contains("builder", StringComparison.Ordinal) ? 1 : 6;
            // Six changed slots hold the same text and are still alike, while one changed slot
            // differs from the other five. That difference is what makes a builder, who then
            // fights from his own castle.
            for (var slot = 1; slot <= changed; slot++) player.Call("InsertCastleComs", Own, slot, 1);
        }
        if (who.Contains("500 points", StringComparison.Ordinal)) ann.Edit(static player => player.Get<Standing>().AddPoints(500));
        if (who.Contains("pupil", StringComparison.Ordinal)) ann.Call("SetGuide", 7);
        ann.Call("Matching", "1v1", 0);
        // A second player in the queue is matched at once, so time has to pass only where a
        // resident is wanted.
        if (who.StartsWith("two", StringComparison.Ordinal)) bob.Call("Matching", "1v1", 0);
        else Server.Duels.Advance(10);
        Enter(ann, out var setup);

        var layout = setup.castleL.test_com;
        Assert.Equal(guided, layout == Tables.Parameters.Text("guide_castle"));
        // The players' own layout has a single part. Counting parts proves that it was really
        // used, not merely that the guide's was not.
        Assert.Equal(!guided, PlacedPart.ParseLayout(layout)!.Count == 1);
        Assert.Equal(guided, setup.otherData.ContainsKey(NFMap.BattlementKey) && setup.units.Contains("YP_Stage301"));
    }

    [Fact]
    public void A_resident_that_falls_at_once_pays_only_when_a_duel_can_be_over()
    {
        var ann = LogIn();
        ann.Call("Matching", "1v1", 0);
        Server.Duels.Advance(3);
        var link = Enter(ann, out var setup);
        link.Call("ReadyProgress", room, 100);
        // This is less than Begin waits, so the resident's death is reported while the duel has
        // barely started.
        Server.Duels.Advance(.5);
        link.Call("UserDie", room, setup.npcIds[0], 1);
        Server.Duels.Advance(20);
        // Twenty seconds later there is still no result, but the early death isn't forgotten: five
        // more seconds bring the win without another report.
        Assert.Null(ann.Call("ConfirmEndFight"));
        Server.Duels.Advance(5);
        Assert.Equal(1, ann.Call<Hashtable>("ConfirmEndFight")["isWin"]);
    }

    [Fact]
    public void A_ball_game_pairs_only_its_own_players_ends_tied_whatever_the_stars_and_pays_nothing()
    {
        var (ann, bob, eve) = (LogIn(), LogIn(), LogIn());
        var coins = ann.Count(ItemId.Coin);
        eve.Call("Matching", "1v1", 0);
        ann.Call("Matching", "deadball", 0);
        // Eve has been waiting for a 1v1 all along, so an empty answer shows that the two queues
        // are kept apart.
        Assert.Null(ann.Call("CheckMatching"));
        bob.Call("Matching", "deadball", 0);
        var (right, left) = (Enter(bob, out var setup), Enter(ann, out _));
        Assert.Equal("deadball", setup.type);
        Begin(left, right);
        // In a 1v1 a report like this would decide the duel by its stars. Here it must have no
        // effect on the tie.
        right.Call("UpLoad", room, new Hashtable { ["hp"] = new List<float> { 1, 100, 100, 100 }, ["hpstar"] = "0,2" });
        // 190 steps of one second run past the end of the duel's time, so a verdict is reached
        // even if nobody falls.
        for (var second = 0; second < 190; second++) Server.Duels.Advance(1);
        Assert.Equal((2, 2, coins), (Verdict(ann), Verdict(bob), ann.Count(ItemId.Coin)));
    }

    /// <summary>
    /// The two numbers are the verdicts for left and right: 1 is a win, 0 a loss and 2 a tie.
    /// </summary>
    [Theory]
    [InlineData("left dies", 0, 1)]
    [InlineData("both die", 2, 2)]
    [InlineData("right only says that left died", 2, 2)]
    [InlineData("right only says that left died, before a gap", 2, 2)]
    [InlineData("right lost a star", 1, 0)]
    [InlineData("left is weaker", 0, 1)]
    [InlineData("left is a little weaker", 2, 2)]
    [InlineData("right gives up", 1, 0)]
    [InlineData("right gives up while left is cut off", 1, 0)]
    [InlineData("left is gone", 0, 1)]
    public void The_verdict_follows_the_rules(string what, int ofLeft, int ofRight)
    {
        var (ann, bob, left, right) = Meet();
        // This claim comes from the opponent. It is believed if left stays silent, as in "left
        // dies", but not if left goes on reporting full health.
        if (what is "left dies" or "both die" || what.StartsWith("right only says", StringComparison.Ordinal)) right.Call("UserDie", room, ann.Id, 1);
        if (what == "both die") left.Call("UserDie", room, bob.Id, 1);
        if (what == "right lost a star") right.Call("UpLoad", room, Report(100, "3,1"));
        // Right sends no report of its own here. Left at 90 loses, while left at 97 is close
        // enough for a tie.
        if (what.EndsWith("weaker", StringComparison.Ordinal)) left.Call("UpLoad", room, Report(what == "left is weaker" ? 90 : 97, "0,0"));
        // Left is cut off before right gives up, so this row shows that giving up loses even when
        // the other side is away at that moment.
        if (what.EndsWith("cut off", StringComparison.Ordinal)) left.Session.Close();
        if (what.StartsWith("right gives up", StringComparison.Ordinal)) bob.Call("GiveUp", room);
        if (what == "left is gone") left.Session.Close();
        for (var second = 0; second < 190; second++)
        {
            // Left reports at 0, 10, 20 seconds and so on. In the row with a gap only the report
            // at 0 is sent, and even that one is enough to refute the claim made before it.
            var leftReports = second % 10 == 0 && (second == 0 || !what.EndsWith("gap", StringComparison.Ordinal));
            if (leftReports && what.StartsWith("right only says", StringComparison.Ordinal)) left.Call("UpLoad", room, Report(100, "0,0"));
            Server.Duels.Advance(1);
        }
        Assert.Equal((ofLeft, ofRight), (Verdict(ann), Verdict(bob)));

        static Hashtable Report(float health, string stars) => new() { ["hp"] = new List<float> { health, 100, 1, 100 }, ["hpstar"] = stars };
    }

    [Fact]
    public void Who_lets_others_wait_in_vain_pauses_longer_each_time_until_he_comes()
    {
        var (ann, bob) = (LogIn(), LogIn());
        foreach (var pause in (int[])[10, 20])
        {
            var cid = LogIn();
            ann.Call("Matching", "1v1", 0);
            cid.Call("Matching", "1v1", 0);
            // Only cid enters. Ann was matched as well but stays away, and the 31 seconds that
            // follow are enough for that to be held against her.
            Enter(cid, out _);
            Server.Duels.Advance(31);
            // Cid may queue again at once, which shows that the pause falls on the one who didn't
            // come.
            cid.Call("Matching", "1v1", 0);
            cid.Call("CancelMatching", "1v1");
            // One second before the end ann is still refused, and the message names the second
            // that is left. The second round does the same with 20, so the pause has doubled.
            Server.Duels.Advance(pause - 1);
            Assert.Contains("1秒后", ann.Refused("Matching", "1v1", 0));
            Server.Duels.Advance(1);
            // The two don't meet again at once.
            foreach (var player in (TestPlayer[])[ann, cid]) player.Call("Matching", "1v1", 0);
            Assert.Null(ann.Call("CheckMatching"));
            // Both leave the queue, so that the next round's matches can't be made with somebody
            // left over from this one.
            foreach (var player in (TestPlayer[])[ann, cid]) player.Call("CancelMatching", "1v1");
        }
        ann.Call("Matching", "1v1", 0);
        bob.Call("Matching", "1v1", 0);
        Begin(Enter(bob, out _), Enter(ann, out _));
        ann.Call("GiveUp", room);
        // Ann came to this duel, so she can queue again directly, even though she gave up.
        ann.Call("Matching", "1v1", 0);
    }

    [Theory]
    [InlineData(true, 35, 35)]
    [InlineData(true, 9999, 200)]
    [InlineData(true, -5, 0)]
    [InlineData(false, 35, 0)]
    public void The_gold_touch_pays_its_owner_up_to_the_days_limit(bool owned, int reported, int paid)
    {
        const int ForALoss = 10;
        var (ann, _, left, right) = Meet();
        // Owning the skill is what makes the reported coins count: the row without it reports the
        // same 35 and gets 0.
        if (owned) ann.Edit(player => player.Get<Skills>().Levels[10070] = 1);
        var coins = ann.Count(ItemId.Coin);
        left.Call("UpLoad", room, new Hashtable { ["hp"] = new List<float> { 1, 1, 1, 1 }, ["hpstar"] = "0,0", ["addcoin"] = reported });
        left.Call("UserDie", room, ann.Id, 1);
        Server.Duels.Advance(5);
        // Ann loses and gets 10 for that in each row. A report of 9999 is cut to 200, which makes
        // 210, and -5 counts as 0 instead of taking coins away.
        Assert.Equal(coins + ForALoss + paid, ann.Count(ItemId.Coin));
    }

    [Theory]
    [InlineData("plays to the end", "20010:3,20032:2", 7, 9, 18, new[] { 1, 7, 5, 2, 10, 23 })]
    [InlineData("plays to the end", "20010:9999999", int.MaxValue, int.MaxValue, -1, new[] { 1, 60, 150, 1, 10, 5 })]
    [InlineData("gives up", "20010:3", 7, 1, 18, new[] { 0, 0, 0, 0, 0, 0 })]
    public void A_duel_counts_for_tasks_with_what_its_client_reported_up_to_a_limit(
        string what, string casts, int parts, int ultimates, int energy, int[] counted)
    {
        var (ann, _, left, _) = Meet();
        Report(1, 5);
        Report(ultimates, energy);
        // Ultimates and energy add up over the reports, 1 + 9 = 10 and 5 + 18 = 23 in the first
        // row. Casts and parts don't: they are sent three times and still count 5 and 7. The 44
        // parts of the last report, whose third health value is 0, aren't added.
        Report(0, 0, wholeCastle: 44);
        if (what == "gives up") ann.Call("GiveUp", room);
        for (var second = 0; second < 190; second++) Server.Duels.Advance(1);
        TaskEvent[] events = [TaskEvent.Duel, TaskEvent.Part, TaskEvent.Skill, TaskEvent.Variety, TaskEvent.Ult, TaskEvent.Energy];
        // An event may be tallied in the achievements or on the first of the seven days' pages, so
        // the larger tally is taken. The pattern is always true and only gives the tasks a name.
        // In the second row the huge numbers end at their limits without overflowing, and the
        // energy of -1 takes nothing from the 5.
        Assert.Equal(counted, events.Select(each => ann.Read(player => player.Get<Tasks>() is var tasks
            ? Math.Max(tasks.Achievements.Tally[each], tasks.SevenDays.Pages[0].Tally[each]) : 0)));

        void Report(int ults, int spent, int? wholeCastle = null) => left.Call("UpLoad", room, new Hashtable
        {
            ["hp"] = new List<float> { 1, 1, wholeCastle is null ? 1 : 0, 1 },
            ["hpstar"] = "0,0",
            ["SkillUse"] = casts,
            ["DestroyCastle"] = wholeCastle ?? parts,
            ["BigSkillNum"] = ults,
            ["SpendCost"] = spent,
        });
    }

    [Fact]
    public void Only_a_seated_player_reaches_the_other_and_only_in_his_own_name()
    {
        var (ann, _, left, right) = Meet();
        var eve = LogIn();
        // Ann's id with eve's secret is refused, so a secret is good only for its own player.
        Assert.NotEqual(0, new Link(Server).Call("MLoginBattle", ann.Id, eve.RoomSecret).Code);
        Assert.NotEqual(0, left.Call("GetUserData").Code);
        var watcher = new Link(Server);
        watcher.LogIn(eve);
        Assert.NotEqual(0, watcher.Call("InRoom", room, 0).Code);
        watcher.Call("WatchFight", room);

        // None of these may get through: a batch from a watcher, one in the other side's name, one
        // for another room, and one that holds no event. The malformed star list after them is
        // refused with a message.
        watcher.Call("ES", room, Batch(0, 1));
        left.Call("ES", room, Batch(1, 1));
        left.Call("ES", room + 1, Batch(0, 1));
        left.Call("ES", room, new object[] { "rubbish" });
        Assert.Equal("列表的格式不对", left.Call("UpLoad", room, new Hashtable { ["hp"] = new List<float> { 1, 1, 1, 1 }, ["hpstar"] = "rubbish" }).Value);
        Assert.DoesNotContain("ES", right.Pushes);
        left.Call("ES", room, Batch(0, 1));
        // The one proper batch arrives once on each side, under a name of its own for watchers.
        Assert.Single(right.Pushes, "ES");
        Assert.Single(watcher.Pushes, "ES2");
    }

    [Fact]
    public void A_returning_player_gets_what_he_missed_and_his_own_last_batch()
    {
        var (ann, _, left, right) = Meet();
        for (var number = 1; number <= 3; number++) left.Call("ES", room, Batch(0, number));
        right.Call("ES", room, Batch(1, 1));
        right.Call("ES", room, Batch(1, 2));
        // Ann is client 0 and has seen the other side's first event. She gets his second, and of
        // her own only the last, number 3, from which her client can go on counting.
        Assert.Equal([3, 100000002], Missed(lastSeen: 100000001));
        // With 0 as the last number seen, nothing is taken as known, and the whole past of both
        // sides is sent.
        Assert.Equal([1, 2, 3, 100000001, 100000002], Missed(lastSeen: 0));

        int[] Missed(int lastSeen)
        {
            var back = new Link(Server);
            back.LogIn(ann);
            var answer = (Hashtable)back.Call("ReInRoom", room, lastSeen).Value!;
            // It may be megabytes long, so a connection gets it once.
            Assert.NotEqual(0, back.Call("ReInRoom", room, lastSeen).Code);
            return [.. NFFightQuickly.Unpack((IEnumerable)answer["es"]!).Select(ht => (int)ht[(byte)16]!)];
        }
    }

    [Theory]
    [InlineData("WatchFight")]
    [InlineData("ReInRoom")]
    public void Whoever_enters_a_running_duel_gets_its_past_before_what_happens_meanwhile(string entry)
    {
        var (_, bob, left, _) = Meet();
        var tooEarly = 0;
        var hasEntered = false;
        // Left sends without a pause on another thread while clients enter, so events are likely
        // to fall between the entry and its answer. The volatile flag ends the loop.
        var events = new Thread(() =>
        {
            for (var number = 1; !Volatile.Read(ref hasEntered); number++) left.Call("ES", room, Batch(0, number));
        }) { IsBackground = true };
        events.Start();
        for (var time = 0; time < 8; time++)
        {
            // Anybody can watch, so each pass takes a new player. Only a seated player can return,
            // so there bob comes back on a new connection each time.
            var player = entry == "WatchFight" ? LogIn() : bob;
            DirectClient client = null!;
            // The callback runs for each push and looks at the client's last answer. Until that is
            // the Hashtable with the past, a push has come too early. The variable is set to null
            // first because the callback refers to it.
            client = new(Server, Service.Fight, (_, _) => tooEarly += client.LastAnswer.Value is Hashtable ? 0 : 1);
            client.Ask("MLoginBattle", player.Id, player.RoomSecret);
            client.Ask(entry, room);
        }
        Volatile.Write(ref hasEntered, true);
        // The sender has to be finished before the count is read, or a late push could still
        // change it.
        events.Join();
        Assert.Equal(0, tooEarly);
    }

    [Fact]
    public void After_the_verdict_the_room_still_passes_the_last_events_and_then_tells_the_watchers()
    {
        var (ann, bob, left, right) = Meet();
        var watcher = new Link(Server);
        watcher.LogIn(LogIn());
        watcher.Call("WatchFight", room);
        left.Call("UserDie", room, ann.Id, 1);
        // The winner loses his connection before the verdict, yet he gets it through his game
        // connection.
        right.Session.Close();
        Server.Duels.Advance(1.5);
        Server.Duels.Advance(4.5);
        Assert.Equal(1, Verdict(bob));

        left.Call("ES", room, Last(0));
        var back = new Link(Server);
        back.LogIn(bob);
        Assert.Single((IEnumerable)((Hashtable)back.Call("ReInRoom", room).Value!)["es"]!);
        Server.Duels.Advance(1);
        // Only left has sent its last event. The watchers aren't told yet, because right's may
        // still be on its way.
        Assert.DoesNotContain("EndFight2", watcher.Pushes);
        back.Call("ES", room, Last(1));
        Server.Duels.Advance(1);
        Assert.Contains("ES", left.Pushes);
        Assert.Equal("EndFight2", watcher.Pushes[^1]);

        Server.Duels.Advance(NFFightSync.LongestEnding);
        Assert.NotEqual(0, back.Call("ReInRoom", room).Code);
        // His client still shows the fight, even if it has seen nothing of the other one, as beside a resident.
        Assert.Equal(0, back.Call("ReInRoom", room, 0).Code);
        Assert.Equal("EndFight", back.Pushes[^1]);
        Assert.Equal(1, bob.Read(player => player.Get<Standing>().Wins));
        // Whoever watches without a connection at the end can still see it.
        var late = new Link(Server);
        late.LogIn(LogIn());
        // These are the last events of the two sides, kept for watchers until the room is dropped
        // some 40 seconds later.
        Assert.Equal(2, ((IList)((Hashtable)late.Call("WatchFight", room).Value!)["es"]!).Count);
        Server.Duels.Advance(1);
        Assert.Equal("EndFight2", late.Pushes[^1]);
        Server.Duels.Advance(40);
        Assert.NotEqual(0, late.Call("WatchFight", room).Code);

        // An ordinary first batch of that client, copied and given the value 17 under key 10,
        // which marks it as the sender's last.
        static object[] Last(byte client) => [new Hashtable((Hashtable)Batch(client, 1)[0]) { [(byte)10] = (byte)17 }];
    }

    [Fact]
    public void Who_sends_longer_events_than_a_fight_can_make_loses_and_the_other_can_still_catch_up()
    {
        var (ann, bob, left, right) = Meet();
        const int Size = 50_000, Batches = Keepfall.LocalServer.Relay.MostStored / Size;
        // Nine batches more than the store can hold are sent, so the limit is passed whatever else
        // each event takes up.
        for (var number = 1; number <= Batches + 9; number++)
            left.Call("ES", room, new object[] { new Hashtable((Hashtable)Batch(0, number)[0]) { [(byte)14] = new string('x', Size) } });
        // The strings alone would fill the store with this many batches. The other fields need
        // room too, so the last one may not fit.
        Assert.InRange(right.Pushes.Count(push => push == "ES"), Batches - 1, Batches);
        var back = new Link(Server);
        back.LogIn(bob);
        // What was stored before the limit stays available to the other side, although the sender
        // is about to lose.
        Assert.Equal(0, back.Call("ReInRoom", room).Code);
        Server.Duels.Advance(1.5);
        Server.Duels.Advance(4.5);
        Assert.Equal((0, 1), (Verdict(ann), Verdict(bob)));
    }

    [Fact]
    public void Who_sends_more_events_than_a_fight_can_make_loses_and_is_heard_no_more()
    {
        var (ann, bob, left, right) = Meet();
        // 40 s of the busiest fight: the longest for which a connection can be lost.
        left.Call("ES", room, Many(2400));
        Assert.Single(right.Pushes, "ES");
        for (var flood = 0; flood < 3; flood++) left.Call("ES", room, Many(2000));
        // Still only the first batch has arrived: of the flood nothing is passed on, not even its
        // first part.
        Assert.Single(right.Pushes, "ES");
        Server.Duels.Advance(1.5);
        Server.Duels.Advance(4.5);
        Assert.Equal((0, 1), (Verdict(ann), Verdict(bob)));

        static object[] Many(int count) => [.. Enumerable.Range(1, count).Select(static number => Batch(0, number)[0])];
    }

    /// <summary>
    /// The number under key 16 also tells the side: the second event of client 1 is 100000002, and
    /// client 0 counts from 1.
    /// </summary>
    static object[] Batch(byte client, int number) => [new Hashtable { [(byte)16] = client * 100000000 + number, [(byte)18] = client, [(byte)200] = 1f }];

    /// <summary>
    /// Single makes a missing or a repeated EndFight fail the test, so each use also checks that
    /// the verdict was pushed exactly once.
    /// </summary>
    static int Verdict(TestPlayer player) => (int)((Hashtable)player.Pushes.Single(push => push.Method == "EndFight").Values[0]!)["isWin"]!;

    (TestPlayer Ann, TestPlayer Bob, Link Left, Link Right) Meet()
    {
        var (ann, bob) = (LogIn(), LogIn());
        ann.Call("Matching", "1v1", 0);
        bob.Call("Matching", "1v1", 0);
        // Ann has queued first and is therefore the left side, client 0. The order of entering
        // doesn't matter.
        var (right, left) = (Enter(bob, out _), Enter(ann, out _));
        Begin(left, right);
        return (ann, bob, left, right);
    }

    Link Enter(TestPlayer player, out FightDataStruct setup)
    {
        // This needs a match to have been made, since CheckMatching answers null before that. The
        // number must be stored before InRoom and all later calls use it.
        room = (int)player.Call<Hashtable>("CheckMatching")["room_id"]!;
        var link = new Link(Server);
        link.LogIn(player);
        setup = FightDataStruct.FromHt((Hashtable)link.Call("InRoom", room, 0).Value!);
        return link;
    }

    void Begin(params Link[] links)
    {
        // Everybody has to be ready before time moves. The half second starts the duel, and the 25
        // seconds after it bring it to where a reported death can decide it.
        foreach (var link in links) link.Call("ReadyProgress", room, 100);
        Server.Duels.Advance(.5);
        Server.Duels.Advance(25);
    }

}
