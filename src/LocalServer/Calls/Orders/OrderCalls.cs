namespace Keepfall.LocalServer;

static class OrderCalls
{
    const int NeedsRealName = -10;

    /// <summary>There is one till, so the way of paying and where the buyer is don't matter.</summary>
    [Call]
    static object GetPayOrder(Player player, int goods, string identifier, int buyType, string? address = null)
    {
        if (player.Realm.UserCentre.NeedsRealName(player.Realm.Accounts.Of(player))) throw new RefusedException("购买之前请先完成实名认证", NeedsRealName);
        return new { order_id = player.Get<Orders>().Place(goods).Id, product_id = goods.ToString() };
    }

    /// <summary>Tells what an order has delivered; it grants nothing.</summary>
    [Call]
    static object GetPayResult(Player player, string orderId) => new { prize = player.Get<Orders>().Find(orderId).PrizeTable() };
}
