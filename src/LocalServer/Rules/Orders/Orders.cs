using System.Security.Cryptography;

namespace Keepfall.LocalServer;

/// <summary>A player's orders of goods that are sold for money. Confirming one delivers it, in the same transaction and only once.</summary>
[SavedAs("orders")]
public sealed class Orders : PlayerRecord
{
    /// <summary>Older orders are forgotten; confirming one of them is refused.</summary>
    const int Kept = 50;

    public List<Order> Recent { get; } = [];

    /// <summary>The till knows only the order id, so that begins with the buyer's.</summary>
    public static Player BuyerOf(Realm realm, string orderId) =>
        (int.TryParse(orderId.Split('-')[0], out var id) ? realm.FindPlayer(id) : null) ?? throw new RefusedException("没有这个订单");

    public Order Find(string orderId) => Recent.Find(order => order.Id == orderId) ?? throw new RefusedException("没有这个订单");

    /// <summary>What the purse holds, in hundredths of a yuan.</summary>
    public int LeftFor(string orderId)
    {
        Find(orderId);
        return Player.Get<Purse>().Left;
    }

    public Order Place(int goods)
    {
        RequireOpenTill();
        MoneyGoods.Check(Player, goods);
        if (Recent.Count >= Kept) Recent.RemoveAt(0);
        Recent.Add(new() { Id = $"{Player.Id}-{RandomNumberGenerator.GetHexString(32)}", Goods = goods });
        return Recent[^1];
    }

    public void Confirm(string orderId)
    {
        var order = Find(orderId);
        if (order.Delivered is not null) return;
        RequireOpenTill();
        MoneyGoods.Check(Player, order.Goods);
        order.Record(MoneyGoods.Deliver(Player, order.Goods));
        Player.Push("PayComplate", new { game_order = order.Id, shop_id = order.Goods });
    }

    void RequireOpenTill() => Refuse.Unless(Player.Realm.Server.Options.Till, Till.ClosedText);
}
