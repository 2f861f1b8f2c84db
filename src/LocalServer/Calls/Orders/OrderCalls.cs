namespace Keepfall.LocalServer;

static class OrderCalls
{
    /// <summary>There is one till, so the way of paying and where the buyer is don't matter.</summary>
    [Call]
    static object GetPayOrder(Player player, int goods, string identifier, int buyType, string? address = null) =>
        new { order_id = player.Get<Orders>().Place(goods).Id, product_id = goods.ToString() };

    /// <summary>Tells what an order has delivered; it grants nothing.</summary>
    [Call]
    static object GetPayResult(Player player, string orderId) => new { prize = player.Get<Orders>().Find(orderId).PrizeTable() };
}
