/*
 * Decides which gift packs a player may buy, and hands over what they hold. A purchase runs from
 * Buy through Check, which asks Left, to payment and then Deliver, which itself checks neither
 * limits nor payment. Packs with "exchange_times" grant nothing at that point: their draws wait in
 * Unclaimed, where Redraw can change them until Claim grants them. Offer fills Ends, on which Left
 * relies for packs that are sold for a limited time.
 */
namespace Keepfall.LocalServer;

/// <summary>The gift packs of "shop_libao".</summary>
[SavedAs("packs")]
public sealed class Packs : PlayerRecord
{
    /// <summary>When each triggered or level pack that was offered ends, in Unix seconds. Each is offered once.</summary>
    public Dictionary<int, long> Ends { get; } = [];

    /// <summary>A bought pack whose random goods aren't claimed yet.</summary>
    public RandomGoods? Unclaimed { get; set; }

    public static PackType TypeOf(Row pack) => (PackType)pack.Int("type", 0);

    public static IEnumerable<Row> Of(PackType type) => Tables.Get("shop_libao").Where(pack => TypeOf(pack) == type);

    /// <summary>How many more the player may buy now.</summary>
    public int Left(Row pack)
    {
        var purchases = Player.Get<Purchases>();
        // A pack without "limit_buy" counts as 0 and so can't be bought where this number decides.
        // With a limit of 3 and one purchase noted, 2 are left; "daily" = 1 counts only today's
        // purchases.
        var left = pack.Int("limit_buy", 0) - (pack.Int("daily", 0) == 1 ? purchases.Today : purchases.Ever).GetValueOrDefault(pack.Id);
        return TypeOf(pack) switch
        {
            PackType.Shelf => pack.Prizes("items").Exists(IsOwnedSkin) ? 0 : left,
            PackType.MonthCard or PackType.LifeCard => Player.Get<Privileges>().Holds(Privileges.CardOf(pack)) ? 0 : 1,
            PackType.Pass => Player.Get<BattlePass>().IsAdvanced ? 0 : 1,
            PackType.OneYuan => Player.Get<Tasks>().OneYuan.IsForSale ? 1 : 0,
            PackType.Fund or PackType.Surprise => left,
            PackType.TopUp => Goods.Steps("rmb_pay_num_gift").Any(step => step.Value == pack.Id && step.Key <= purchases.MoneySpent) ? left : 0,
            PackType.Triggered or PackType.Level or PackType.RankUp => Ends.GetValueOrDefault(pack.Id) > Player.Now.ToUnixTimeSeconds() ? left : 0,
            _ => 0,
        };

        bool IsOwnedSkin((int Item, int Count) prize) => Prize.GetTypeById(prize.Item) == PrizeType.skin && Player.Inventory.Count(prize.Item) > 0;
    }

    /// <summary>Starts the time of the packs whose "trigger" the player has reached, and returns them.</summary>
    public List<Row> Offer(PackType type, int reached)
    {
        // The key alone decides, so a pack whose time has run out isn't offered again. The list
        // must be complete before the loop below adds keys, or its own packs would drop out of it.
        List<Row> fresh = [.. Of(type).Where(pack => pack.Int("trigger") <= reached && !Ends.ContainsKey(pack.Id))];
        foreach (var pack in fresh) Ends[pack.Id] = Player.Now.AddHours(pack.Int("hours")).ToUnixTimeSeconds();
        return fresh;
    }

    public void Check(Row pack, int amount)
    {
        Refuse.If(Left(pack) < 1, Goods.NotForSale);
        // With 3 left and "every_buy_times" 5, at most 3 go through; without that column, only 1.
        Refuse.Unless(amount > 0 && amount <= Math.Min(Left(pack), pack.Int("every_buy_times", 1)), "购买数量不对");
        // There is room for one unclaimed pack, and a second would overwrite its goods.
        Refuse.If(pack.Has("exchange_times") && Unclaimed is not null, "请先领取上一份礼包");
    }

    public Prizes Buy(int id, int amount)
    {
        var pack = Tables.Get("shop_libao")[id];
        Check(pack, amount);
        Player.PayFor(pack, amount);
        return Deliver(pack, amount);
    }

    public Prizes Deliver(Row pack, int amount)
    {
        Player.Get<Purchases>().Note(pack.Id, amount);
        if (TypeOf(pack) is PackType.MonthCard or PackType.LifeCard) Player.Get<Privileges>().Start(Privileges.CardOf(pack));
        if (TypeOf(pack) == PackType.Pass) Player.Get<BattlePass>().Advance();
        if (TypeOf(pack) == PackType.OneYuan) Player.Get<Tasks>().OneYuan.IsBought = true;
        // Exactly two numbers are needed: 3 and 5 mean three goods drawn now and five redraws. The
        // fixed goods wait for Claim as well.
        if (pack.Ints("exchange_times") is [var drawn, var redraws])
        {
            Unclaimed = new(pack.Id, [.. Enumerable.Range(0, drawn).Select(_ => Draw(pack))], redraws);
            return [];
        }
        Prizes contents = [];
        for (var i = 0; i < amount; i++)
        {
            contents.Add(pack.Prizes("items"));
            // Drawn anew for each pack bought, so three packs can bring three different goods.
            if (pack.Has("suiji_item_prize")) contents.Add(Prizes.Parse(Draw(pack)));
        }
        return Player.Inventory.Grant(contents);
    }

    /// <param name="position">Among the random goods, from 1.</param>
    public string Redraw(int id, int position)
    {
        var goods = UnclaimedOf(id);
        Refuse.Unless(position >= 1 && position <= goods.Drawn.Length, "没有这件物品");
        Refuse.Unless(goods.Redraws > 0, "更换次数已经用完");
        Unclaimed = goods with { Redraws = goods.Redraws - 1 };
        // The copy made by "with" shares the Drawn array, so this write also reaches the new
        // Unclaimed.
        return goods.Drawn[position - 1] = Draw(Tables.Get("shop_libao")[id], except: goods.Drawn[position - 1]);
    }

    public Prizes Claim(int id)
    {
        var drawn = Prizes.ParseSaved(string.Join('|', UnclaimedOf(id).Drawn));
        // Clearing it makes a second claim fail in UnclaimedOf.
        Unclaimed = null;
        return Player.Inventory.Grant([.. Tables.Get("shop_libao")[id].Prizes("guding_goods"), .. drawn]);
    }

    /// <summary>A veteran has left the level packs behind.</summary>
    protected override void Begin()
    {
        if (!Player.IsVeteran) return;
        // The key keeps Offer from starting the pack, and an end of 0 is long past, so Left gives
        // 0.
        foreach (var pack in Of(PackType.Level)) Ends[pack.Id] = 0;
    }

    /// <summary>What was drawn from a pack that an update has dropped comes by letter.</summary>
    protected override void CatchUp()
    {
        // Redraw and Claim both need the pack's row, and goods left here would block the next such
        // purchase.
        if (Unclaimed is not { } goods || Tables.Get("shop_libao").Find(goods.Pack) is not null) return;
        Letters.SendLeft(Player, "礼包", Prizes.ParseSaved(goods.Drawn.Join('|')));
        Unclaimed = null;
    }

    RandomGoods UnclaimedOf(int id) => Unclaimed is { } goods && goods.Pack == id ? goods : throw new RefusedException("没有可以领取的礼包");

    string Draw(Row pack, string? except = null)
    {
        // Each entry left has the same chance, so one listed twice comes up twice as often. A
        // redraw leaves out all entries equal to the present one.
        var choice = Array.FindAll(pack.Text("suiji_item_prize").Split('|'), goods => goods != except);
        return choice[Player.Chance.Next(choice.Length)];
    }

    /// <param name="Drawn">Each an item and its count.</param>
    public sealed record RandomGoods(int Pack, string[] Drawn, int Redraws);
}
