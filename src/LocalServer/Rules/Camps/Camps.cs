namespace Keepfall.LocalServer;

/// <summary>
/// The player's part in the two camps: the side, the tickets of each day, and the prizes for points. What is left at the end comes by letter.
/// </summary>
[SavedAs("camps")]
public sealed class Camps : PlayerRecord
{
    public const int Ticket = 1000501, DoubleTicket = 1000502, MostTickets = 10;

    const int TicketsADay = 3, WinPoints = 10, OtherPoints = 3;

    /// <summary>The last round that the player joined.</summary>
    public int Round { get; private set; }

    /// <summary>None before the first round, and once the last one is settled.</summary>
    public Camp Camp { get; private set; }

    /// <summary>The rows of "camp_level" that were claimed.</summary>
    public SortedSet<int> Taken { get; } = [];

    /// <summary>The last day that has brought its tickets.</summary>
    public DateOnly TicketDay { get; private set; }

    /// <summary>The camp in the round that is shown now.</summary>
    public Camp CampIn(CampRound round) => Round == round.Number ? Camp : Camp.None;

    public bool MayFight => CampIn(CampRound.At(Player.Now)) != Camp.None && CampRound.At(Player.Now).IsFought(Player.Now);

    public Prizes Join(Camp camp)
    {
        var round = CampRound.At(Player.Now);
        Refuse.Unless(camp is Camp.Left or Camp.Right, "没有这个阵营");
        Refuse.Unless(round.TakesSignUps(Player.Now), "现在不能报名");
        Refuse.If(CampIn(round) != Camp.None, "已经报过名了");
        (Round, Camp) = (round.Number, camp);
        Taken.Clear();
        new CampScores(Player.Realm, round).Join(Player.Id, camp);
        return Player.Inventory.Grant(Tables.Get("camp_join").First(row => row.Text("camp") == camp.Key()).Prizes("join_rewards"));
    }

    public Prizes Take(int id)
    {
        Refuse.Unless(MayFight, "活动没有进行");
        var level = Tables.Get("camp_level")[id];
        Refuse.If(new CampScores(Player.Realm, new(Round)).ScoreOf(Player.Id) < level.Int("left"), "积分不够");
        Refuse.Unless(Taken.Add(id), "已领取该奖励");
        return Player.Inventory.Grant(level.Prizes("rewards"));
    }

    /// <summary>A duel has been played to the end.</summary>
    /// <param name="cards">The hero and the skills that the player used.</param>
    public void Score(Outcome outcome, int ticket, IEnumerable<int> cards)
    {
        // The fights may have ended meanwhile.
        if (!MayFight) return;
        var bonus = new CampRound(Round).Bonuses.Where(each => cards.Contains(each.Card)).Sum(static each => each.Percent);
        var points = (outcome == Outcome.Win ? WinPoints : OtherPoints) * (ticket == DoubleTicket ? 2 : 1) * (100 + bonus);
        new CampScores(Player.Realm, new(Round)).Add(Player.Id, (points + 50) / 100);
    }

    protected override void CatchUp()
    {
        if (Camp == Camp.None) return;
        if (Player.Now.DateTime >= new CampRound(Round).FightsEnd) Settle();
        else if (MayFight && Player.Today > TicketDay)
        {
            TicketDay = Player.Today;
            Player.Inventory.Grant(Ticket, Math.Clamp(MostTickets - Player.Inventory.Count(Ticket), 0, TicketsADay));
        }
    }

    /// <summary>Sends what the player has earned and not taken yet, and what his places bring.</summary>
    void Settle()
    {
        var scores = new CampScores(Player.Realm, new(Round));
        var (score, place, placeInCamp) = (scores.ScoreOf(Player.Id), scores.PlaceOf(Player.Id), scores.PlaceOf(Player.Id, Camp));
        var lead = scores.Total(Camp) - scores.Total(Camp.Other());
        Prizes goods = [];
        foreach (var level in Tables.Get("camp_level").Where(level => level.Int("left") <= score && !Taken.Contains(level.Id)))
            goods.Add(level.Prizes("rewards"));
        goods.Add(RowOf(place).Prizes("rewards"));
        goods.Add(RowOf(placeInCamp).Prizes(lead >= 0 ? "win_rewards" : "fail_rewards"));
        var result = lead == 0 ? "两阵营积分持平" : $"{(lead > 0 ? Camp : Camp.Other()).Name()}阵营获胜";
        Player.Get<Letters>().Send(new("两营之战", result, $"你为{Camp.Name()}阵营赢得{score}分，总榜第{place}名，阵营第{placeInCamp}名。奖励都在这里，没领的积分奖励也在。"), goods);
        Camp = Camp.None;

        static Row RowOf(int place) => Tables.Get("camp_rank").First(row => row.Int("left") <= place && place <= row.Int("right"));
    }
}
