namespace Keepfall.LocalServer;

/// <summary>The castle challenge: stars and scores, energy, star boxes and special cards.</summary>
[SavedAs("castle-challenge")]
public sealed class CastleChallenge : PlayerRecord
{
    const int MostStars = 3, MostCardsInDeck = 8, MostSpecialCards = 99, BoxesOfRound = 3;

    /// <summary>Seconds in which one energy comes back.</summary>
    const int EnergyTime = 30 * 60;

    /// <summary>A fight runs at most so many times as fast as the clock, for an hour.</summary>
    const int FastestPlay = 4, LongestFight = 60 * 60;

    /// <summary>The share of coins and castle experience that a level pays again.</summary>
    const float AgainShare = .3f;

    /// <summary>What a level has brought at best.</summary>
    public Dictionary<int, int> Stars { get; } = [];
    public Dictionary<int, int> Scores { get; } = [];

    public int Energy { get; private set; } = ZUserData.MostEnergy;

    /// <summary>Unix seconds from which the next energy is counted. It never moves back.</summary>
    [UnixSeconds] public long EnergySince { get; private set; }

    /// <summary>The row of "castlecore_prize" whose boxes can be opened, and those that are, from 1 to 3.</summary>
    public int Round { get; private set; } = 1;
    public List<int> OpenedBoxes { get; } = [];

    /// <summary>How many of each special card are left.</summary>
    public Dictionary<int, int> SpecialCards { get; } = [];

    /// <summary>Unix seconds of the last report.</summary>
    [UnixSeconds] public long ReportedAt { get; private set; }

    /// <summary>The number of the last fight that was counted, with what it paid.</summary>
    public int LastRun { get; private set; }
    public List<int[]> LastPrizes { get; private set; } = [];

    public int TotalStars => Stars.Values.Sum();

    /// <summary>The stars of this round: those of earlier rounds are spent.</summary>
    public int RoundStars => TotalStars - Rounds.Where(row => row.Int("level") < Round).Sum(static row => row.Int("star3"));

    /// <summary>0 while the energy is full.</summary>
    public int SecondsToNext => Energy >= ZUserData.MostEnergy ? 0 : (int)Math.Min(EnergySince + EnergyTime - Now, EnergyTime);

    /// <summary>The highest level of the main line that was held.</summary>
    public int HighestLevel => Stars.Keys.Where(static id => CastleLevel.Find(id) is { IsOnMainLine: true }).Append(0).Max();

    static IEnumerable<Row> Rounds => Tables.Get("castlecore_prize");

    long Now => Player.Now.ToUnixTimeSeconds();

    /// <summary>Counts a finished level.</summary>
    /// <param name="result">Stars, or the score of an endless level.</param>
    /// <param name="deck">The parts that the player brought along.</param>
    /// <param name="seconds">Of fight time.</param>
    /// <param name="run">The client's number for this fight: one that is reported again counts once.</param>
    /// <returns>What it paid.</returns>
    public Prizes Finish(int id, int result, int[] deck, float seconds, int run)
    {
        if (run != 0 && run == LastRun) return [.. LastPrizes.Select(static prize => (prize[0], prize[1]))];
        var level = CastleLevel.Find(id) ?? throw new RefusedException("没有这个关卡");
        Refuse.Unless(IsOpen(level), "关卡还没有解锁");
        CheckDeck(level, deck);
        Refuse.Unless(seconds >= 0 && seconds <= FastestPlay * Math.Min(Now - ReportedAt, LongestFight), "战斗时间不对");
        Prizes prizes = [];
        if (level.IsEndless)
        {
            Refuse.Unless(result >= 0 && result <= level.HighestScore(seconds), "分数不对");
            NoteScore(id, result);
        }
        else
        {
            Refuse.Unless(result is >= 0 and <= MostStars, "星数不对");
            if (result > 0) prizes = Win(level, result, seconds);
        }
        ReportedAt = Now;
        LastRun = run;
        LastPrizes = prizes.ConvertAll(static prize => new[] { prize.Item, prize.Count });
        return prizes;
    }

    public Prizes OpenBox(int box)
    {
        var round = Rounds.First(row => row.Int("level") == Round);
        Refuse.If(box is < 1 or > BoxesOfRound || OpenedBoxes.Contains(box), "宝箱已经打开");
        Refuse.If(RoundStars < round.Int("star" + box), "星星不够");
        OpenedBoxes.Add(box);
        if (OpenedBoxes.Count == BoxesOfRound && Rounds.Any(row => row.Int("level") > Round))
        {
            Round++;
            OpenedBoxes.Clear();
        }
        Player.Get<Tasks>().Count(TaskEvent.Chest);
        return Player.Inventory.Grant(ChestContents.Roll(Player, round.Int("box" + box)));
    }

    public void UseCard(int card)
    {
        Refuse.If(SpecialCards.GetValueOrDefault(card) <= 0, "特殊卡不足");
        SpecialCards[card]--;
    }

    public void BuyCard(int card)
    {
        var price = PriceOf(card);
        Refuse.If(SpecialCards.GetValueOrDefault(card) >= MostSpecialCards, "特殊卡已达上限");
        Player.Inventory.Pay(price[1] == 1 ? ItemId.Gem : ItemId.Coin, price[2]);
        SpecialCards[card] = SpecialCards.GetValueOrDefault(card) + 1;
    }

    /// <summary>Gives each level that isn't won yet a star.</summary>
    public void UnlockAll()
    {
        foreach (var level in CastleLevel.All.Where(static level => !level.IsEndless)) Stars.TryAdd(level.Id, 1);
    }

    protected override void Begin()
    {
        foreach (var entry in CardPrices) SpecialCards[entry[0]] = 1;
        EnergySince = Now;
        if (Player.IsVeteran) UnlockAll();
    }

    protected override void CatchUp()
    {
        var periods = (Now - EnergySince) / EnergyTime;
        if (periods <= 0) return;
        Energy = (int)Math.Min(ZUserData.MostEnergy, Energy + periods);
        EnergySince += periods * EnergyTime;
    }

    /// <summary>Entries of the card, 1 for gems or 0 for coins, and the amount.</summary>
    static IEnumerable<int[]> CardPrices => ZMethodTool.SplitEntries(Tables.Parameters.Text("pve_special_card_prize"));

    static int[] PriceOf(int card) => CardPrices.FirstOrDefault(entry => entry[0] == card) ?? throw new RefusedException("没有这张特殊卡");

    bool IsOpen(CastleLevel level) => level.Before == 0 || Stars.GetValueOrDefault(level.Before) > 0;

    void CheckDeck(CastleLevel level, int[] deck)
    {
        Refuse.If(deck.Length > MostCardsInDeck, "出战组件太多");
        var castles = Player.Get<Castles>();
        var given = level.Row.Ints("maincastle", '|');
        foreach (var part in deck)
            Refuse.Unless(Tables.Get("castle_parts").Find(part)?.Int("castlecoreuse") == 1 && (given.Contains(part) || castles.HasPart(part)), "不能使用这个组件");
    }

    Prizes Win(CastleLevel level, int stars, float seconds)
    {
        Refuse.If(seconds < level.ShortestWin, "战斗时间不对");
        if (level.CostsEnergy)
        {
            Refuse.If(Energy == 0, "体力不足");
            if (Energy == ZUserData.MostEnergy) EnergySince = Math.Max(EnergySince, Now);
            Energy--;
        }
        var isFirst = Stars.GetValueOrDefault(level.Id) == 0;
        var before = HighestLevel;
        Stars[level.Id] = Math.Max(stars, Stars.GetValueOrDefault(level.Id));
        Player.Realm.Scores.Set(LocalServer.Scores.CastleChallenge, Player, TotalStars);
        Player.Get<Tasks>().Count(TaskEvent.Tower);
        if (HighestLevel > before) Player.Get<Tasks>().Count(TaskEvent.TowerTop);
        var reward = level.Row.Prizes("reward");
        return Player.Inventory.Grant(isFirst ? reward : [.. from prize in reward
            where prize.Item is ItemId.Coin or ItemId.CastleExperience
            select (prize.Item, (int)MathF.Ceiling(prize.Count * AgainShare))]);
    }

    void NoteScore(int id, int score)
    {
        if (score <= Scores.GetValueOrDefault(id)) return;
        Scores[id] = score;
        Player.Realm.Scores.Set(EndlessRanking.NumberOf(id), Player, score);
    }
}
