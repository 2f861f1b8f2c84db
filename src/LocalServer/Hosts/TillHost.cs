using Microsoft.AspNetCore.Http;

namespace Keepfall.LocalServer;

/// <summary>The till: it says what the buyer's purse holds, and takes the price of an order from it. Only the buyer knows the order's id.</summary>
sealed class TillHost(GameServer server)
{
    public const string Root = "/till";

    public Task Answer(HttpContext context) => WebHost.AnswerJson(context, question =>
    {
        var order = question.GetVal("order_id", "");
        return (string?)context.Request.Path switch
        {
            "/purse" => new { code = 0, left = server.Transact(realm => OrdersOf(realm).LeftFor(order)) },
            "/confirm" => server.Transact(realm =>
            {
                OrdersOf(realm).Confirm(order);
                return new { code = 0 };
            }),
            _ => null,
        };

        Orders OrdersOf(Realm realm) => Orders.BuyerOf(realm, order).Get<Orders>();
    });
}
