namespace Keepfall.LocalServer;

/// <summary>The player's runs in the tournament: each ends with ten wins or three losses, and pays a chest for its wins.</summary>
[SavedAs("tournament")]
public sealed class Tournament : PlayerRecord
{
    public const int Ticket = 1005000;

    const int MostWins = 10, MostLosses = 3, FirstBox = 86, MostTickets = 50;

    /// <summary>Counts the player's runs from 1.</summary>
    public int Run { get; private set; }

    /// <summary>The run goes on, or its chest waits.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>The day on which it began, and how many have begun that day.</summary>
    public DateOnly Day { get; private set; }
    public int Entries { get; private set; }

    public int Wins { get; private set; }
    public int Losses { get; private set; }

    public int EntriesToday => Day == Player.Today ? Entries : 0;

    public bool IsOver => Wins >= MostWins || Losses >= MostLosses;

    int Box => FirstBox + Wins;

    /// <summary>Begins a run. The first one of a day is free.</summary>
    public void Enter()
    {
        TournamentDay.At(Player.Now).RequireOpen(Player.Now);
        Refuse.If(IsOpen, "这次锦标赛还没有结束");
        var entries = EntriesToday;
        Refuse.If(entries >= Tables.Parameters.Int("jbslimit_time"), "今天的参赛次数已经用完");
        if (entries > 0) Player.Inventory.Pay(Ticket, Tables.Parameters.Int("trophy_ticket"));
        (Run, IsOpen, Day, Entries) = (Run + 1, true, Player.Today, entries + 1);
        (Wins, Losses) = (0, 0);
    }

    public void BuyTickets(int count)
    {
        Refuse.Unless(count is > 0 and <= MostTickets, "数量不对");
        Player.Inventory.Pay(ItemId.Gem, count * Tables.Parameters.Int("job_ticket_num"));
        Player.Inventory.Grant(Ticket, count);
    }

    /// <summary>Grants the chest of a run that is over.</summary>
    public Prizes TakeBox()
    {
        Refuse.Unless(IsOpen, "没有可以领取的奖励");
        Refuse.Unless(IsOver, "这次锦标赛还没有结束");
        IsOpen = false;
        return Player.Inventory.Grant(Box, 1);
    }

    /// <summary>The search for the run's next opponent. Null for a ball game without a run, which is practice.</summary>
    /// <param name="type">The fight's type.</param>
    internal TournamentSearch? SearchFor(string type)
    {
        var (day, isRunning) = (TournamentDay.At(Player.Now), IsOpen && !IsOver);
        if (type == GamePara.FIGHT_TYPE_DEADBALL && !isRunning) return null;
        Refuse.Unless(isRunning, "请先报名锦标赛");
        day.RequireOpen(Player.Now);
        Refuse.Unless(type == day.FightType, "今天的玩法不是这个");
        var hero = Player.Get<Heroes>().ForTournament;
        Refuse.If(day.LockedHeroes.Contains(hero), "今天这位英雄休息");
        var deck = Player.Get<Decks>().ForTournament(hero);
        Refuse.If(deck.Intersect(day.LockedSkills).Any(), "技能里有今天禁用的，请先换掉");
        Refuse.If(day.RequiredSkills.Except(deck).Any(), "今天必须带上指定的技能");
        Player.Get<Castles>().CheckForTournament();
        return new(Run, day, Contender.InTournament(Player));
    }

    /// <summary>A fight of a run has been decided.</summary>
    internal void Count(int run, Outcome outcome)
    {
        if (run != Run || !IsOpen || IsOver) return;
        if (outcome == Outcome.Win) Wins++;
        else if (outcome == Outcome.Loss) Losses++;
    }

    /// <summary>Midnight closes a run, but only after a fight that has begun before.</summary>
    protected override void CatchUp()
    {
        if (!IsOpen || IsOver || Day >= Player.Today || Player.Realm.Server.Duels.IsBusy(Player.Id)) return;
        IsOpen = false;
        Player.Get<Letters>().Send(new("锦标赛宝箱", "零点换规则", $"这次锦标赛你赢了{Wins}场，宝箱已经送到。今天有新的玩法，欢迎再来。"), new(Box, 1));
    }
}
