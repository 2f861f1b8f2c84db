namespace Keepfall.LocalServer;

/// <summary>The merchant, the treasure and the dice. Each turns up once a day, while the player explores.</summary>
[SavedAs("explore-events")]
public sealed class ExploreEvents : PlayerRecord
{
    const string Shop = "shop", Goods = "goods", Random = "random", Over = "活动已经结束了";

    const int ShownGoods = 6, MostStakes = 3;

    /// <summary>The treasure lies so many steps away, if there is room.</summary>
    const int Near = 4, Far = 8;

    /// <summary>Every so many days it lies on another map.</summary>
    const int DaysToOtherMap = 3;

    /// <summary>The last day on which something was done on a map, and how often.</summary>
    public DateOnly Day { get; private set; }
    public int Deeds { get; private set; }

    public ExploreMerchant? Merchant { get; private set; }

    public ExploreTreasure? Treasure { get; private set; }

    /// <summary>Unix seconds at which the dice have turned up; 0 when they are gone.</summary>
    [UnixSeconds] public long DiceSince { get; private set; }

    /// <summary>Unix seconds at which each leaves; 0 when it isn't there.</summary>
    public long MerchantUntil => EndOf(Shop, Merchant?.Since ?? 0);
    public long TreasureUntil => EndOf(Goods, Treasure?.Since ?? 0);
    public long DiceUntil => EndOf(Random, DiceSince);

    long Now => Player.Now.ToUnixTimeSeconds();

    /// <summary>Counts a victory, a sweep, or something found, and lets the event come whose turn it is.</summary>
    public void Count()
    {
        if (Day != Player.Today) (Day, Deeds) = (Player.Today, 0);
        Deeds++;
        if (Deeds == Setting("pve_event_order", Shop)) Merchant = new(Now, ChooseGoods());
        if (Deeds == Setting("pve_event_order", Goods)) Treasure = Bury();
        if (Deeds == Setting("pve_event_order", Random)) DiceSince = Now;
    }

    public Prizes Buy(int good)
    {
        Refuse.If(MerchantUntil == 0, Over);
        Refuse.Unless(Merchant!.Sold.TryGetValue(good, out var sold), "商人没有这件商品");
        var row = Tables.Get("pve_event_goods").First(row => row.Int("shopid") == good);
        Refuse.If(sold >= row.Int("max_count"), "购买次数已达上限");
        Merchant.Sold[good]++;
        Pay(row.Text("price"));
        return Player.Inventory.Grant(row.Prizes("goods_info"));
    }

    /// <summary>Digs the treasure up.</summary>
    public Prizes Dig(int map, int difficulty)
    {
        Refuse.If(TreasureUntil == 0 || Treasure!.Level != $"{map}_{difficulty}", Over);
        // It doesn't block its cell, so who can reach that can stand beside it.
        Refuse.Unless(LevelOf(Treasure.Level).CanReach(Tables.Maps[Treasure.Level], new(Treasure.X, Treasure.Y)), "离得太远了");
        Pay(ExploreTreasure.Price);
        var contents = Treasure.Contents;
        Treasure = null;
        return Player.Inventory.Grant(contents);
    }

    /// <summary>Throws two dice for fragments, until they differ.</summary>
    /// <returns>All throws, and what a win pays: the stake and as much again.</returns>
    public (List<(int Yours, int His)> Throws, Prizes Won) Roll(Prizes stake)
    {
        Refuse.If(DiceUntil == 0, Over);
        Refuse.Unless(stake.Count <= MostStakes, "不能放入这么多碎片");
        foreach (var (item, count) in stake)
        {
            var card = Card.OfFragment(item).Row;
            Refuse.If(card.Int("is_compose") != 1 || count <= 0 || count > Setting("pve_event_shaizi", card.Text("quality")), "不能放入这么多碎片");
            Player.Inventory.Pay(item, count);
        }
        DiceSince = 0;
        List<(int Yours, int His)> throws = [];
        do throws.Add((Player.Chance.Next(1, 7), Player.Chance.Next(1, 7)));
        while (throws[^1].Yours == throws[^1].His);
        return (throws, throws[^1].Yours > throws[^1].His ? Player.Inventory.Grant([.. stake, .. stake]) : []);
    }

    /// <summary>Sends the dice away for today.</summary>
    public void LeaveDice()
    {
        Refuse.If(DiceUntil == 0, Over);
        DiceSince = 0;
    }

    /// <summary>Reads one value of a parameter such as shop,3|goods,8; 0 if it has none of that name.</summary>
    static int Setting(string parameter, string name) =>
        Tables.Parameters.Text(parameter).Split('|').Select(static entry => entry.Split(',')).FirstOrDefault(entry => entry[0] == name)?[1].GetStrVal(0) ?? 0;

    long EndOf(string name, long since)
    {
        var end = since + Setting("pve_event_time", name);
        return end > Now ? end : 0;
    }

    /// <param name="price">A price type, see <see cref="NewPveMapData.GetPriceType"/>, and an amount.</param>
    void Pay(string price)
    {
        if (ZMethodTool.Split(price, ',', 0) is [var type, var amount]) Player.Inventory.Pay(NewPveMapData.GetPriceType(type).GetStrVal(0), amount);
        else throw new InvalidDataException(price);
    }

    /// <summary>Some of the goods for the furthest map that the player has reached.</summary>
    Dictionary<int, int> ChooseGoods()
    {
        var stage = Player.Get<Exploration>().Levels.Keys.Max(Exploration.StageOf);
        var fitting = (
            from row in Tables.Get("pve_event_goods")
            let range = row.Ints("stage")
            where range[0] <= stage && stage <= range[1]
            select row.Int("shopid")).ToArray();
        Player.Chance.Shuffle(fitting);
        return fitting.Take(ShownGoods).Order().ToDictionary(static good => good, static _ => 0);
    }

    /// <summary>Hides a treasure; null if there is no good place.</summary>
    ExploreTreasure? Bury()
    {
        var exploration = Player.Get<Exploration>();
        var here = $"{exploration.Map}_{exploration.Difficulty}";
        var others = exploration.Levels.Keys.Where(level => level != here && LevelOf(level).IsFinished(Tables.Maps[level])).ToArray();
        var level = others.Length > 0 && Player.Today.DayNumber % DaysToOtherMap == 0 ? others[Player.Chance.Next(others.Length)] : here;
        var steps = LevelOf(level).Reach(Tables.Maps[level]);
        var places = Tables.Maps[level].Clearings().Where(cell => steps.GetValueOrDefault(cell) >= Near).ToList();
        if (places.Exists(cell => steps[cell] <= Far)) places.RemoveAll(cell => steps[cell] > Far);
        if (places.Count == 0) return null;
        var place = places[Player.Chance.Next(places.Count)];
        return new(Now, level, place.X, place.Y);
    }

    ExploreLevel LevelOf(string level) => Player.Get<Exploration>().Levels[level];
}
