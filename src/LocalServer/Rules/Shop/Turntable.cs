namespace Keepfall.LocalServer;

/// <summary>The prize wheel and the advert rewards. Both begin anew each day.</summary>
[SavedAs("turntable")]
public sealed class Turntable : PlayerRecord
{
    /// <summary>The item that is one turn besides the day's free one.</summary>
    public const int ExtraTurn = 1000170;

    const int AdvertActivity = 33;

    /// <summary>What the adverts of a day bring, one after the other.</summary>
    public static Prizes AdvertRewards => Tables.Get("huodong_conf").First(static row => row.Int("huodongid") == AdvertActivity).Prizes("value");

    public DateOnly Day { get; private set; }

    /// <summary>Today's prizes, by their position from 1.</summary>
    public List<int> Won { get; } = [];

    public int AdvertsSeen { get; private set; }

    public int TurnsLeft() =>
        Math.Min(Tables.Parameters.Prizes("turntable_prizes").Count - Won.Count, (Won.Count == 0 ? 1 : 0) + Player.Inventory.Count(ExtraTurn));

    /// <summary>Draws by weight among the prizes not won today.</summary>
    public (int Position, Prizes Prize) Turn()
    {
        Refuse.Unless(TurnsLeft() > 0, "转盘次数不足");
        if (Won.Count > 0) Player.Inventory.Pay(ExtraTurn, 1);
        int[] lots =
        [
            .. from weight in Tables.Parameters.Ints("turntable_weights").Index()
               where !Won.Contains(weight.Index + 1)
               from lot in Enumerable.Repeat(weight.Index + 1, weight.Item)
               select lot,
        ];
        var position = lots[Player.Chance.Next(lots.Length)];
        Won.Add(position);
        var (item, count) = Tables.Parameters.Prizes("turntable_prizes")[position - 1];
        return (position, Player.Inventory.Grant(item, count));
    }

    public Prizes RewardAdvert()
    {
        var rewards = AdvertRewards;
        Refuse.Unless(AdvertsSeen < rewards.Count, "今日已达上限");
        var (item, count) = rewards[AdvertsSeen++];
        return Player.Inventory.Grant(item, count);
    }

    protected override void CatchUp()
    {
        if (Player.Today <= Day) return;
        Day = Player.Today;
        Won.Clear();
        AdvertsSeen = 0;
    }
}
