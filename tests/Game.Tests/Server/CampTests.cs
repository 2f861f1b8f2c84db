/*
 * Tests the contest of two camps over a whole round, which the server's clock drives: sign-up on
 * Monday, fights from Wednesday, and the end on the Monday after. The tests skip from phase to
 * phase, so each assertion depends on the skips before it. People queue with StartPvpGame and
 * learn of their duel from CheckMatching; residents stand in for missing opponents and fill the
 * ranking.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class CampTests : ServerTest
{
    const int Left = 1, Right = 2, Normal = 34, Double = 35;

    /// <summary>From the tests' Wednesday to the Monday on which the next round begins.</summary>
    static readonly TimeSpan untilSignUp = TimeSpan.FromDays(19);

    [Fact]
    public void Two_people_sign_up_fight_for_their_camps_claim_and_get_a_letter_at_the_end()
    {
        var (ann, bob, late) = (LogIn(), LogIn(), LogIn());
        // The tests' clock starts before the sign-up, so even a valid camp is refused.
        ann.Refused("PointGameApply", Left);
        Server.Skip(untilSignUp);
        foreach (var none in new[] { 0, 3, -1 }) ann.Refused("PointGameApply", none);
        ann.Call("PointGameApply", Left);
        ann.Refused("PointGameApply", Right);
        bob.Call("PointGameApply", Right);
        // During the sign-up neither duels nor tickets are to be had, even for somebody who has
        // joined a camp.
        ann.Refused("StartPvpGame", Normal, 0);
        ann.Refused("BuyShopItem", Normal, 0, 1);

        // Wednesday noon brings the day's tickets.
        Server.Skip(TimeSpan.FromDays(2));
        // The sign-up is over, and whoever missed it cannot fight either.
        late.Refused("PointGameApply", Left);
        late.Refused("StartPvpGame", Normal, 0);
        Assert.Equal((6, 0), Tickets(ann));
        ann.Refused("StartPvpGame", Double, 0);
        ann.Refused("BuyShopItem", Normal, 0, 5);
        bob.Call("BuyShopItem", Double, 0, 1);
        ann.Refused("GetGamePrize", 1);

        var bonus = ann.Read(player => new CampRound(CampRound.At(player.Now).Number).Bonuses);
        Assert.Equal(4, bonus.Count);
        ann.Call("StartPvpGame", Normal, 0);
        // Nobody else is waiting yet. Bob then meets her although he queues with the other kind of
        // ticket.
        Assert.Null(ann.Call("CheckMatching"));
        bob.Call("StartPvpGame", Double, 0);
        PlayDuel(winner: ann, loser: bob);
        // The winner on a normal ticket gets 10 points, the loser on a double one 6, and each has
        // paid one ticket: 6 - 1 = 5 and 1 - 1 = 0.
        Assert.Equal(((10, 5), (6, 0)), ((Score(ann), Tickets(ann).Normal), (Score(bob), Tickets(bob).Double)));
        // A duel for the camps leaves the player's ordinary standing alone.
        Assert.Equal(0, ann.Read(player => player.Get<Standing>().Points));

        // 10 + 30 = 40 points reach the first two prizes but not the third. Only the first is
        // claimed here, so that the second is left for the letter.
        ann.Edit(player => new CampScores(player.Realm, CampRound.At(player.Now)).Add(player.Id, 30));
        ann.Call("GetGamePrize", 1);
        foreach (var id in new[] { 1, 3, 0, -1, 99 }) ann.Refused("GetGamePrize", id);
        // Each prize has a digit, and the claimed one has turned to 0.
        Assert.Equal("01111111", ((Hashtable)Game(ann)["user_info"]!)["score_rewards"]);
        var (all, camp) = ((Hashtable)ann.Call("CampRankType", "all")!, (Hashtable)ann.Call("CampRankType", "left")!);
        // 40 residents and two people make 42; one camp has 20 residents and Ann.
        Assert.Equal((42, 21), (((object[])all["rank_info"]!).Length, ((object[])camp["rank_info"]!).Length));
        Assert.Equal((ann.Id, 40), (((Hashtable)all["user_info"]!)["uid"], ((Hashtable)all["user_info"]!)["score"]));

        Server.Skip(TimeSpan.FromDays(5));
        // The second prize was earned, but after the round it comes only by letter.
        ann.Refused("GetGamePrize", 2);
        ann.Call("MLogin", ann.Id);
        // The second login must not bring a second letter, or Assert.Single below fails.
        ann.Call("MLogin", ann.Id);
        var letter = Assert.Single(ann.Read(player => player.Get<Letters>().All), letter => letter.Letter.MainTitle == "两营之战");
        // The second prize for points, and those of places beyond the fifteenth.
        Assert.StartsWith("1000300,2|1000200,5|1000100,", letter.Goods);
    }

    [Fact]
    public void Alone_one_meets_residents_of_the_other_camp_and_a_void_duel_returns_its_ticket()
    {
        var ann = LogIn();
        Server.Skip(untilSignUp);
        ann.Call("PointGameApply", Right);
        Server.Skip(TimeSpan.FromDays(2));
        ann.Call("StartPvpGame", Normal, 0);
        Assert.Null(ann.Call("CheckMatching"));
        // Without another person in the queue, time has to pass before a resident takes the place.
        Server.Duels.Advance(3);
        var room = (int)ann.Call<Hashtable>("CheckMatching")["room_id"]!;
        Assert.Equal(5, Tickets(ann).Normal);
        var opponent = FightDataStruct.FromHt(Server.Duels.Find(room)!.Setup).npcIds.Single();
        Assert.Equal(Camp.Left, ann.Read(player => CampResident.Of(CampRound.At(player.Now)).Find(each => each.Resident.Id == opponent)!.Camp));

        // Nobody plays the duel, so it ends void: the ticket count goes from 5 back to 6, and no
        // points are given.
        Server.Duels.Advance(31);
        Assert.Equal((6, 0), (Tickets(ann).Normal, Score(ann)));
    }

    [Fact]
    public void Residents_leave_the_outcome_to_people()
    {
        Assert.All(Enumerable.Range(0, 30).Select(static number => new CampRound(number)), round =>
        {
            var fighters = CampResident.Of(round);
            var (left, right) = (TotalAt(round.FightsEnd, Camp.Left), TotalAt(round.FightsEnd, Camp.Right));
            // 40 different residents less the 20 of the left camp leave 20 for the right one, so
            // nobody fights twice.
            Assert.Equal((20, 20),
                (fighters.Count(static each => each.Camp == Camp.Left), fighters.Select(static each => each.Resident).Distinct().Count() - 20));
            // The camps' residents end within five percent of each other, which lets the points of
            // people decide.
            Assert.InRange((double)left / right, .95, 1.05);
            Assert.Equal(0, TotalAt(round.FightsBegin, Camp.Left));
            // Points must grow during the fights: from none at the start to between one and two
            // thirds after two and a half days.
            Assert.InRange(TotalAt(round.FightsBegin.AddDays(2.5), Camp.Left), left / 3, left * 2 / 3);

            int TotalAt(DateTime time, Camp camp) => fighters.Where(each => each.Camp == camp).Sum(each => each.ScoreAt(round, new(time, default)));
        });
    }

    static Hashtable Game(TestPlayer player) => player.Call<Hashtable>("InitGame");

    static int Score(TestPlayer player) => Game(player).GetVal("user_score", 0);

    /// <summary>
    /// The second key is spelled as the answer has it; a corrected spelling would read as 0.
    /// </summary>
    static (int Normal, int Double) Tickets(TestPlayer player) =>
        ((Hashtable)Game(player)["user_info"]!) is var info ? (info.GetVal("ticket", 0), info.GetVal("doble_ticket", 0)) : default;
}
