using Microsoft.AspNetCore.Http;

namespace Keepfall.LocalServer;

/// <summary>Where the till reports an order as paid. Only the buyer knows the order's id, and no money changes hands.</summary>
sealed class TillHost(GameServer server)
{
    public const string Root = "/till";

    public Task Answer(HttpContext context) => WebHost.AnswerJson(context, question =>
    {
        if (context.Request.Path != "/confirm") return null;
        var order = question.GetVal("order_id", "");
        server.Transact(realm => Orders.BuyerOf(realm, order).Get<Orders>().Confirm(order));
        return new { code = 0 };
    });
}
