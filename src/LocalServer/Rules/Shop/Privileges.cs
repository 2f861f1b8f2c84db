namespace Keepfall.LocalServer;

/// <summary>What pays out over time: the monthly and the lifetime card, and the growth fund.</summary>
[SavedAs("privileges")]
public sealed class Privileges : PlayerRecord
{
    const int MonthCard = 1, LifeCard = 2, MonthDays = 30;

    /// <summary>By card, the first day on which it no longer pays.</summary>
    [MayLieAhead] public Dictionary<int, DateOnly> Ends { get; } = [];

    /// <summary>By card, the day of its last prize.</summary>
    public Dictionary<int, DateOnly> Claimed { get; } = [];

    /// <summary>The grades whose share of the fund is taken.</summary>
    public List<int> FundSteps { get; } = [];

    public static int CardOf(Row pack) => Packs.TypeOf(pack) == PackType.MonthCard ? MonthCard : LifeCard;

    public bool HasFund() => Packs.Of(PackType.Fund).Any(fund => Player.Get<Purchases>().Ever.ContainsKey(fund.Id));

    public bool Holds(int card) => Ends.GetValueOrDefault(card) > Player.Today;

    public bool IsClaimed(int card) => Claimed.GetValueOrDefault(card) >= Player.Today;

    public void Start(int card) => Ends[card] = card == MonthCard ? Player.Today.AddDays(MonthDays) : Player.Today.AddYears(100);

    public Prizes ClaimCard(int card)
    {
        Refuse.Unless(Holds(card), "还没有这项特权");
        Refuse.If(IsClaimed(card), "您已领取当日奖励");
        Claimed[card] = Player.Today;
        return Player.Inventory.Grant(ItemId.Gem, Goods.Steps("monthly_card")[card]);
    }

    public Prizes ClaimFund(int grade)
    {
        Refuse.Unless(HasFund(), "请购买成长基金领取该奖励");
        Refuse.Unless(Goods.Steps("growth_fund").TryGetValue(grade, out var gems) && grade <= Player.Get<Heroes>().Grade, "等级还不够，不能领取");
        Refuse.If(FundSteps.Contains(grade), "您已领取该档成长基金");
        FundSteps.Add(grade);
        return Player.Inventory.Grant(ItemId.Gem, gems);
    }
}
