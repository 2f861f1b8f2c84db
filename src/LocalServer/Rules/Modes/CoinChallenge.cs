namespace Keepfall.LocalServer;

/// <summary>The coin challenge: a few fights a day, whose damage pays coins.</summary>
[SavedAs("coin-challenge")]
public sealed class CoinChallenge : PlayerRecord
{
    /// <summary>Nobody takes more of the monster's health in a second than this share.</summary>
    const float FastestShare = .1f;

    public DateOnly Day { get; private set; }

    public int FightsLeft { get; private set; }

    /// <summary>The hardest difficulty that is open; one more than there are once all are beaten.</summary>
    public int HighestOpen { get; private set; } = 1;

    static Table Difficulties => Tables.Get("challenge_level_conf");

    /// <summary>Counts a fight, or a sweep, and pays for it.</summary>
    /// <param name="seconds">Of fight time.</param>
    public Prizes Finish(int difficulty, int damage, bool swept, int seconds)
    {
        var row = Difficulties.Find(difficulty) ?? throw new RefusedException("没有这个难度");
        var rules = new CoinChallengeData(row.Cells);
        Refuse.If(FightsLeft == 0, "今天的次数用完了");
        Refuse.If(difficulty > HighestOpen - (swept ? 1 : 0), "请先通过这个难度");
        Refuse.If(Player.Get<Heroes>().Grade < rules.unlockLevel, "英雄等级不足");
        if (!swept) damage = Math.Min(damage, (int)(rules.FullHealth * FastestShare * Math.Clamp(seconds + 1, 0, rules.time + 1)));
        damage = Math.Clamp(damage, 0, rules.FullHealth);
        var won = damage == rules.FullHealth;
        FightsLeft--;
        Player.Get<Guides>().Record(Guides.CoinFight);
        if (won && difficulty == HighestOpen) HighestOpen++;
        Prizes prizes = new(ItemId.Coin, rules.CoinsAt(damage));
        if (won) prizes.AddRange(row.Prizes("prize").Where(static prize => prize.Item != ItemId.Coin));
        return Player.Inventory.Grant(prizes);
    }

    protected override void Begin()
    {
        if (Player.IsVeteran) HighestOpen = Difficulties.Count + 1;
    }

    protected override void CatchUp()
    {
        if (Player.Today <= Day) return;
        Day = Player.Today;
        FightsLeft = Tables.Parameters.Int("gold_challenge_times");
    }
}
