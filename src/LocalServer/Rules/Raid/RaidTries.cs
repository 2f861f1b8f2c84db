namespace Keepfall.LocalServer;

/// <summary>How often the player has raided today, and which of the day's chests he has.</summary>
[SavedAs("raid-tries")]
sealed class RaidTries : PlayerRecord
{
    const int FirstBox = 420;

    /// <summary>The percent of the beast's health that must be gone for each chest.</summary>
    static readonly int[] goals = [30, 60, 100];

    public DateOnly Day { get; private set; }

    public int Used { get; private set; }

    /// <summary>Numbers from 1.</summary>
    public SortedSet<int> Boxes { get; } = [];

    /// <summary>A fight counts from its beginning.</summary>
    public int Left => Math.Max(0, EachDay - Used - Player.Realm.Server.Raids.CountOpen(Player.Id));

    public bool AreUsed => Used >= EachDay;

    /// <summary>The numbers of the chests that can be taken now.</summary>
    public IEnumerable<int> BoxesWaiting => Enumerable.Range(1, Used == 0 ? 0 : goals.Length).Where(number => !Boxes.Contains(number) && IsReached(number));

    static int EachDay => Tables.Parameters.Int("pve_boss_challenge_times");

    /// <summary>Refuses whoever can't raid now.</summary>
    public void Require()
    {
        var grade = Tables.Parameters.Int("pve_boss_limitlevel");
        Refuse.If(Player.Get<Heroes>().Grade < grade, $"等级不满足,账号{grade}级后可参与");
        Refuse.Unless(RaidDay.At(Player.Now).IsOpen(Player.Now), "活动未开始，无法点击");
        Refuse.If(RaidDamage.Of(Player.Realm).HealthAt(Player.Now) == 0, "Boss已被击杀");
        Refuse.If(Left == 0, "次数不足，无法参与");
    }

    public void Use()
    {
        // A fight that began before midnight may be the first to do with the new day's beast.
        RaidDamage.Of(Player.Realm);
        Used++;
    }

    /// <param name="number">1 to 3.</param>
    public Prizes Take(int boss, int number)
    {
        Refuse.Unless(boss == RaidDay.At(Player.Now).Beast.Id, "今天的首领不是这一只");
        Refuse.Unless(number >= 1 && number <= goals.Length, "没有这个宝箱");
        Refuse.If(Boxes.Contains(number), "奖励已领取");
        Refuse.If(Used == 0, "您必须至少参与一次才可领取");
        Refuse.Unless(IsReached(number), "首领的生命还没有降到这里");
        Boxes.Add(number);
        return Player.Inventory.Grant(BoxOf(number), 1);
    }

    static int BoxOf(int number) => FirstBox + number - 1;

    bool IsReached(int number) => RaidDamage.Of(Player.Realm).PercentLost(Day, Player.Now) >= goals[number - 1];

    protected override void CatchUp()
    {
        if (Player.Today <= Day) return;
        Letters.SendLeft(Player, "世界首领", [.. BoxesWaiting.Select(static number => (BoxOf(number), 1))]);
        (Day, Used) = (Player.Today, 0);
        Boxes.Clear();
    }
}
