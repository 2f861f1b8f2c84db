namespace Keepfall.LocalServer;

/// <summary>The gift for a player's first confirmed order: one day's prizes on each day that they are claimed.</summary>
[SavedAs("first-charge")]
public sealed class FirstCharge : PlayerRecord
{
    public const int Gift = 200200;

    public int DaysClaimed { get; private set; }

    public DateTimeOffset LastClaim { get; private set; }

    /// <summary>As the user record has it: the state (0 not paid, 1 paid, 2 all taken), the last claim and the days claimed.</summary>
    public string Text => $"{(!Paid ? 0 : DaysClaimed < Days.Length ? 1 : 2)},{Player.StampOf(LastClaim)},{DaysClaimed}";

    bool Paid => Player.Get<Purchases>().MoneySpent > 0;

    static string[] Days => Tables.Get("shop_libao")[Gift].Text("items").Split(';');

    /// <param name="choice">The player's, where a prize is a hero or any skin.</param>
    public Prizes Claim(int choice = 0)
    {
        Refuse.Unless(Paid, "还没有充值");
        Refuse.If(DaysClaimed >= Days.Length, "已领取该奖励");
        Refuse.Unless(Player.IsLaterDayThan(LastClaim), "今天的奖励已经领过了");
        LastClaim = Player.Now;
        var prizes = Prizes.Parse(Days[DaysClaimed++]);
        if (choice != 0) prizes = [.. prizes.Select(static prize => (IsHero(prize.Item) ? ItemId.HeroChoice : prize.Item, prize.Count))];
        return Player.Inventory.Grant(Player.Get<Heroes>().WithChoice(prizes, choice));

        static bool IsHero(int item) => Prize.GetTypeById(item) == PrizeType.role;
    }
}
