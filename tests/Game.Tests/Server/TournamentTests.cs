/*
 * Plays the tournament through client calls: a run is applied for, gets a deck, is matched and
 * fought, and its wins and losses decide the chest. Enter does the first two steps and must come
 * before Fight, which matches two players and plays their duel. Score and Run read the current run
 * back. Because the format changes with the day, the longer tests walk through two weeks with
 * Server.Skip and take each day's rules from TournamentDay.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class TournamentTests : ServerTest
{
    /// <summary>
    /// Fight types as Matching expects them and TournamentDay.FightType gives them. The tests'
    /// Wednesday is a Ranked day, so Fight can use that one.
    /// </summary>
    const string Ranked = "trophy", Ball = "deadball";

    /// <summary>From the tests' Wednesday.</summary>
    static readonly TimeSpan untilFreeDay = TimeSpan.FromDays(1);

    [Fact]
    public void A_run_ends_with_the_third_loss_pays_its_chest_once_and_the_next_costs_a_ticket()
    {
        var (ann, bob) = (LogIn(), LogIn());
        ann.Refused("Matching", Ranked, 0);
        ann.Refused("GetWinPrize", 0, 0);
        foreach (var player in new[] { ann, bob }) Enter(player);
        ann.Refused("TrophyGameApply");
        var standing = ann.Read(static player => player.Get<Standing>().Points);

        Fight(winner: ann, loser: bob);
        // With one win behind her, ann needs three losses to end the run; before each of them the
        // chest is still refused.
        for (var i = 0; i < 3; i++)
        {
            ann.Refused("GetWinPrize", 0, 0);
            Fight(winner: bob, loser: ann);
        }
        Assert.Equal(((1, 3), (3, 1), standing), (Score(ann), Score(bob), ann.Read(static player => player.Get<Standing>().Points)));
        ann.Refused("Matching", Ranked, 0);
        // The run is over, but a new one can't begin until its chest is taken.
        ann.Refused("TrophyGameApply");

        // White and blue skills, then parts: as many as the screen shows for one win.
        Assert.Equal([21, 3, 21, 3], ann.Read(static player => ChestContents.Roll(player, 87)).TakeLast(4).Select(static stack => stack.Count));
        var coins = ann.Count(ItemId.Coin);
        ann.Call("GetWinPrize", 0, 0);
        Assert.Equal(560, ann.Count(ItemId.Coin) - coins);
        ann.Refused("GetWinPrize", 0, 0);

        // The chest is taken now, so what is missing is a ticket. Of the two bought below, the new
        // run uses one.
        ann.Refused("TrophyGameApply");
        ann.Grant(ItemId.Gem, 1000);
        foreach (var none in new[] { 0, -1, 51 }) ann.Refused("BuyJobTickets", none);
        ann.Call("BuyJobTickets", 2);
        ann.Call("TrophyGameApply");
        Assert.Equal((1, (0, 0)), (ann.Count(Tournament.Ticket), Score(ann)));
        // A run that is over keeps its chest for the next day.
        ann.Edit(static player => { for (var i = 0; i < 3; i++) player.Get<Tournament>().Count(2, Outcome.Loss); });
        // On the new day the old chest still has to be taken first. The run after that is free, so
        // the ticket count stays at 1.
        Server.Skip(untilFreeDay);
        ann.Refused("TrophyGameApply");
        ann.Call("GetWinPrize", 0, 0);
        ann.Call("TrophyGameApply");
        Assert.Equal(1, ann.Count(Tournament.Ticket));
    }

    [Fact]
    public void The_deck_that_was_checked_is_the_one_that_fights()
    {
        var ann = LogIn();
        Enter(ann);
        ann.Call("Matching", Ranked, 0);
        var deck = Deck();
        // Changes the stored deck after Matching has checked it. The fight's setup must still hold
        // the earlier one.
        ann.Call("UpdateFormation", 0, "0,20032", Heroes.First, 1);
        Assert.NotEqual(deck, Deck());
        ann.Call("CheckMatching");
        Server.Duels.Advance(3);
        var own = FightDataStruct.FromHt(Server.Duels.Find((int)ann.Call<Hashtable>("CheckMatching")["room_id"]!)!.Setup).formations[ann.Id];
        Assert.Equal(deck, Sorted(ZMethodTool.Split($"{own.skills},{own.originalskills}", ',', 0)));

        int[] Deck() => Sorted(ann.Read(static player => player.Get<Decks>().ForTournament(Heroes.First)));

        // Drops empty places and order, so that two decks are equal when they hold the same cards.
        static int[] Sorted(int[] skills) => [.. skills.Where(static skill => skill != 0).Order()];
    }

    [Fact]
    public void Alone_one_meets_residents_who_keep_to_the_rules_and_grow_with_each_win()
    {
        var ann = LogIn();
        // Two weeks have every format.
        for (var day = 0; day < 14; day++, Server.Skip(TimeSpan.FromDays(1)))
        {
            var today = ann.Read(static player => TournamentDay.At(player.Now));
            if (today.IsRestDay)
            {
                Assert.Equal("周日休战", ann.Refused("TrophyGameApply"));
                continue;
            }
            Enter(ann);
            // Five wins are what the expected difficulty of 3 and level of 10 below belong to. Run
            // is passed so that they count for the current run.
            ann.Edit(static player => { for (var i = 0; i < 5; i++) player.Get<Tournament>().Count(player.Get<Tournament>().Run, Outcome.Win); });
            ann.Call("Matching", today.FightType, 0);
            ann.Call("CheckMatching");
            Server.Duels.Advance(3);
            var setup = FightDataStruct.FromHt(Server.Duels.Find((int)ann.Call<Hashtable>("CheckMatching")["room_id"]!)!.Setup);
            var (own, resident) = (setup.formations[ann.Id], setup.formations[setup.npcIds.Single()]);
            var deck = ZMethodTool.Split($"{resident.skills},{resident.originalskills}", ',', 0);
            Assert.Equal((today.FightType, 3, 10, 10), (setup.type, resident.nandu, own.rolelv, resident.rolelv));
            Assert.Equal(today.Format.Int("formatid"), ((Hashtable)setup.otherData[ZUserData.RulesKey]!)["formatid"]);
            Assert.Empty(today.RequiredSkills.Except(deck));
            Assert.DoesNotContain(resident.roleid, today.LockedHeroes);
            Assert.Empty(today.LockedSkills.Intersect(deck));
            Assert.InRange(deck.Count(static skill => skill != 0), 4, 10);
            // Zeros are empty places and may repeat, but a card may not.
            Assert.Equal(deck.Where(static skill => skill != 0).Distinct(), deck.Where(static skill => skill != 0));
            // Both fail to load the fight, so it is void.
            Server.Duels.Advance(31);
            // Five wins as before and no loss: a void fight leaves the score alone.
            Assert.Equal((5, 0), Score(ann));
        }
        // Each day's run was closed at midnight.
        Assert.Equal(0, Run(ann)["formatid"]);
        // Nobody claims a chest here, so each closed run sends its own by letter. Fourteen days
        // less two Sundays make 12, and five wins give chest 91.
        var letters = ann.Read(static player => player.Get<Letters>().All.FindAll(static letter => letter.Letter.MainTitle == "锦标赛宝箱"));
        Assert.Equal((12, "91,1"), (letters.Count, letters[0].Goods));
    }

    [Fact]
    public void The_rules_of_the_day_refuse_what_breaks_them()
    {
        var ann = LogIn();
        HashSet<int> seen = [];
        for (var day = 0; day < 14; day++, Server.Skip(TimeSpan.FromDays(1)))
        {
            var today = ann.Read(static player => TournamentDay.At(player.Now));
            // Comes before the rest day check, so the nine formats at the end include those of
            // rest days.
            seen.Add(today.Format.Int("formatid"));
            if (today.IsRestDay) continue;
            ann.Call("TrophyGameApply");
            ann.Refused("Matching", today.FightType == Ball ? Ranked : Ball, 0);
            if (today.RequiredSkills is [_, ..] required)
            {
                ann.Refused("Matching", Ranked, 0);
                // The same cards are refused with 0 as the last argument and accepted with 1,
                // which selects the tournament's deck.
                ann.Refused("UpdateFormation", 1, "0," + required.Join(','), Heroes.First, 0);
                ann.Call("UpdateFormation", 0, "0," + required.Join(','), Heroes.First, 1);
            }
            if (today.LockedSkills is [var locked, ..])
            {
                // She has to own the skill, or the refusal wouldn't show the day's lock. The deck
                // is accepted and only Matching refuses it; afterwards a plain deck replaces it,
                // so that the next steps don't fail on it.
                ann.Edit(player => player.Get<Skills>().Levels[locked] = 1);
                ann.Call("UpdateFormation", 0, $"0,{locked}", Heroes.First, 1);
                ann.Refused("Matching", Ranked, 0);
                ann.Call("UpdateFormation", 0, "0,20010", Heroes.First, 1);
            }
            if (today.LockedHeroes is [var hero, ..])
            {
                ann.Edit(player => player.Get<Heroes>().TryAdd(hero));
                ann.Call("ChangeNowFormation", hero, 1);
                ann.Refused("Matching", Ranked, 0);
            }
            // A hero whom nobody has to own, with his own skill; outside the tournament he is still locked.
            ann.Call("ChangeNowFormation", GamePara.FreeHero, 1);
            ann.Refused("ChangeNowFormation", GamePara.FreeHero, 0);
            ann.Call("UpdateFormation", 0, "0," + today.RequiredSkills.Append(Card.OwnSkillsOf(GamePara.FreeHero).First().Id).Join(','), GamePara.FreeHero, 1);
            ann.Call("Matching", today.FightType, 0);
            // Leaves the queue and then returns to the first hero, so that the next day starts
            // from the same state.
            ann.Call("CancelMatching", today.FightType);
            ann.Call("ChangeNowFormation", Heroes.First, 1);
        }
        Assert.Equal(9, seen.Count);
    }

    [Fact]
    public void A_fight_over_midnight_still_counts_for_its_run()
    {
        var (ann, bob) = (LogIn(), LogIn());
        foreach (var player in new[] { ann, bob }) Enter(player);
        Fight(winner: ann, loser: bob, meanwhile: () =>
        {
            // Midnight passes while the duel is running. The new day shows an empty score, yet the
            // win belongs to the run of the day before, as its letter with chest 87, the one for a
            // single win, confirms.
            Server.Skip(untilFreeDay);
            Assert.Equal((0, 0), Score(ann));
        });
        // Called for its request to the server, not for its result: the run is asked for once more
        // after the fight, before the letters are read.
        Score(ann);
        var letter = Assert.Single(ann.Read(static player => player.Get<Letters>().All), static letter => letter.Letter.MainTitle == "锦标赛宝箱");
        Assert.Equal("87,1", letter.Goods);
        Assert.Equal(0, Run(ann)["formatid"]);
    }

    /// <summary>
    /// A formatid of 0 in this table means that no run is open.
    /// </summary>
    static Hashtable Run(TestPlayer player) => (Hashtable)player.Call<Hashtable>("InitTropyhGame")["user_jsb_data"]!;

    static (int Wins, int Losses) Score(TestPlayer player) => Run(player) is var run ? ((int)run["win"]!, (int)run["lose"]!) : default;

    /// <summary>Begins a run with a deck that keeps to the rules of the day.</summary>
    static void Enter(TestPlayer player)
    {
        // Refused on a rest day, so callers check for that first. Distinct matters when 20010 is
        // itself among the required skills, as it would otherwise be in the deck twice.
        player.Call("TrophyGameApply");
        player.Call("UpdateFormation", 0, "0," + player.Read(static each => TournamentDay.At(each.Now).RequiredSkills.Append(20010).Distinct().Join(',')),
            Heroes.First, 1);
    }

    /// <summary>
    /// Both players must have entered. The action in meanwhile is handed to PlayDuel, to run during
    /// the duel.
    /// </summary>
    void Fight(TestPlayer winner, TestPlayer loser, Action? meanwhile = null)
    {
        foreach (var player in new[] { winner, loser }) player.Call("Matching", Ranked, 0);
        PlayDuel(winner, loser, meanwhile);
    }
}
