namespace Keepfall.LocalServer;

/// <summary>The tournament's rules of one day. They follow from the date, so nothing of them is saved.</summary>
sealed class TournamentDay(DateOnly date)
{
    const int BallGame = 9, WorkDays = 5;

    /// <summary>The tier whose cards everybody has soon.</summary>
    const int FirstTier = 1;

    /// <summary>Prizes are paid and rules change before it opens.</summary>
    static readonly TimeSpan opening = TimeSpan.FromMinutes(5);

    /// <summary>Keeps the draws of a day apart. Don't reorder.</summary>
    enum Purpose
    {
        LockedSkills,
        RequiredSkills,
        LockedHeroes,
    }

    public DateOnly Date => date;

    /// <summary>The row of "jsb_conf". Saturday is the ball game; on Sunday it is the next day's already.</summary>
    public Row Format => field ??= date.DayOfWeek == DayOfWeek.Saturday ? Tables.Get("jsb_conf").Find("formatid", BallGame)! : FormatOfWorkDay();

    /// <summary>The type of its fights.</summary>
    public string FightType => Format.Int("formatid") == BallGame ? GamePara.FIGHT_TYPE_DEADBALL : GamePara.FIGHT_TYPE_TROPHY;

    public int[] LockedSkills => field ??= Draw(Purpose.LockedSkills, "lock_skill", Card.All(CardKind.Skill)
        .Where(static card => card is { Hero: 0, IsLegend: false } && Standing.TierOf(card.Points) > FirstTier).Select(static card => card.Id));

    /// <summary>Everybody may use these, and must.</summary>
    public int[] RequiredSkills => field ??= Draw(Purpose.RequiredSkills, "must_skills", Card.All(CardKind.Skill)
        .Where(static card => card is { Hero: 0, IsLegend: false } && Standing.TierOf(card.Points) == FirstTier && ResidentDeck.CanCast(card))
        .Select(static card => card.Id));

    public int[] LockedHeroes => field ??= Draw(Purpose.LockedHeroes, "lock_role", Heroes.All.Except([Heroes.First, GamePara.FreeHero, TrialHero]));

    /// <summary>Heroes that nobody has to own today.</summary>
    public int[] LentHeroes => Format.Int("formatid") == (int)JBSBattleType.可用特殊英雄 ? [GamePara.FreeHero, TrialHero] : [GamePara.FreeHero];

    public bool IsRestDay => date.DayOfWeek == DayOfWeek.Sunday;

    static int TrialHero => int.Parse(Tables.Parameters.Text("jbs_tryout_hero_info").Split('|')[0]);

    public static TournamentDay At(DateTimeOffset now) => new(DateOnly.FromDateTime(now.DateTime));

    public void RequireOpen(DateTimeOffset now)
    {
        Refuse.If(IsRestDay, "周日休战");
        Refuse.If(now.TimeOfDay < opening, "锦标赛00:05开启");
    }

    /// <summary>The row that clients are shown, with what was drawn in place of how many.</summary>
    public Hashtable ToTable()
    {
        var monday = date.AddDays(-((int)date.DayOfWeek + 6) % 7).ToDateTime(default);
        return new(Format.Cells)
        {
            ["lock_skill"] = LockedSkills.Join(','),
            ["must_skills"] = RequiredSkills.Join(','),
            ["lock_role"] = LockedHeroes.Join(','),
            ["start_date"] = monday,
            ["end_date"] = monday.AddDays(7),
            ["day_start_time"] = IsRestDay ? "00:00" : opening.ToString(@"hh\:mm"),
            ["day_end_time"] = IsRestDay ? "00:00" : "24:00",
        };
    }

    /// <summary>Changes a resident's deck as little as the rules of the day ask for.</summary>
    public int[] Adapt(int[] deck, IEnumerable<Card> pool)
    {
        deck = [.. deck];
        var others = new Queue<int>(pool.Where(card => !card.IsLegend && ResidentDeck.CanCast(card)).Select(static card => card.Id)
            .Except([.. deck, .. LockedSkills, .. RequiredSkills]));
        for (var slot = 1; slot < deck.Length; slot++)
            if (LockedSkills.Contains(deck[slot])) deck[slot] = others.TryDequeue(out var other) ? other : 0;
        // The first slot has the hero's own skill.
        foreach (var (i, required) in RequiredSkills.Except(deck).Index().ToArray())
        {
            var free = Enumerable.Range(2, deck.Length - 2).Where(slot => !RequiredSkills.Contains(deck[slot])).First();
            deck[free] = required;
        }
        return deck;
    }

    /// <summary>The formats but the ball game take turns from Monday to Friday.</summary>
    Row FormatOfWorkDay()
    {
        var formats = Tables.Get("jsb_conf").Where(static row => row.Int("formatid") != BallGame).ToArray();
        var days = date.DayNumber - DateOnly.Parse(Tables.Parameters.Text("game_start_time")).DayNumber;
        var (weeks, day) = (Math.DivRem(days, 7));
        return formats[(weeks * WorkDays + Math.Min(day, WorkDays)) % formats.Length];
    }

    int[] Draw(Purpose purpose, string count, IEnumerable<int> from) =>
        [.. new SplitMix64(Tables.Parameters.Int("resident_seed"), date.DayNumber, (int)purpose).Shuffled(from).Take(Format.Int(count))];
}
