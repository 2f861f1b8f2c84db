namespace Keepfall.LocalServer;

/// <summary>The goods of "shop_conf": daily deals, currencies, chests and the tickets of modes.</summary>
sealed class Shelves(Player player)
{
    /// <summary>The "shoptype" of a row.</summary>
    public const int Deals = 1, Coins = 2, Gems = 3, Chests = 4, Tickets = 5, Coupons = 6;

    readonly Purchases purchases = player.Get<Purchases>();

    /// <summary>Gem goods whose bonus for the first purchase is used up.</summary>
    public IEnumerable<int> BonusesUsed => from goods in On(Gems) where purchases.Ever.ContainsKey(goods.Id) select goods.Id;

    public IEnumerable<Row> On(int shelf)
    {
        var rows = Tables.Get("shop_conf");
        if (shelf == Tickets) return rows.Where(goods => goods.Int("shoptype") == Tickets && TicketsLeft(goods) > 0);
        if (shelf != Deals) return rows.Where(goods => goods.Int("shoptype") == shelf && goods.IsListed(player));
        var slots = Goods.Steps("blackmarket_level").Values.Count(grade => grade <= player.Get<Heroes>().Grade);
        return rows.Where(goods => goods.Int("shoptype") == Deals && IsOnToday(goods)).OrderBy(goods => goods.Int("price") > 0).Take(slots);
    }

    /// <summary>How many the player can buy at once now.</summary>
    public int Left(Row goods) => goods.Int("shoptype") switch
    {
        Deals => 1 - purchases.Today.GetValueOrDefault(goods.Id),
        Tickets => TicketsLeft(goods),
        _ => Tables.Parameters.Int("max_buy_count"),
    };

    /// <summary>The item that is sold. Of a chest, it is the version for the buyer's tier.</summary>
    public int ItemOf(Row goods) => goods.Int("shoptype") == Chests ? player.Get<Chests>().BoxOfKind(goods.Int("box_id") / 10) : goods.Int("item");

    public Prizes Buy(int id, int amount)
    {
        var goods = Tables.Get("shop_conf")[id];
        var shelf = goods.Int("shoptype");
        Refuse.Unless(shelf is Deals or Coins or Gems or Chests or Tickets && On(shelf).Contains(goods), Goods.NotForSale);
        Refuse.If(player.Get<Standing>().Tier < goods.Int("duanwei"), Goods.NotForSale);
        Refuse.If(Left(goods) < 1, "已售罄");
        Refuse.Unless(amount > 0 && amount <= Left(goods), "购买数量不对");
        player.PayFor(goods, amount);
        return Deliver(goods, amount);
    }

    /// <summary>Those of the two camps are sold while they fight.</summary>
    int TicketsLeft(Row goods) => goods.Int("item") is var ticket and (Camps.Ticket or Camps.DoubleTicket) && player.Get<Camps>().MayFight
        ? Camps.MostTickets - player.Inventory.Count(ticket) : 0;

    /// <summary>"weekdays" count from 0 for Sunday; a deal without any is on every day.</summary>
    bool IsOnToday(Row deal) => !deal.Has("weekdays") || deal.Ints("weekdays").Contains((int)purchases.Day.DayOfWeek);

    public Prizes Deliver(Row goods, int amount)
    {
        var bonus = purchases.Ever.ContainsKey(goods.Id) ? 0 : Math.Max(0, goods.Int("first_pay_num") - goods.Int("count"));
        purchases.Note(goods.Id, amount);
        if (goods.Int("shoptype") == Deals) player.Get<Tasks>().Count(TaskEvent.Deal, amount);
        return player.Inventory.Grant(ItemOf(goods), goods.Int("count") * amount + bonus);
    }
}
