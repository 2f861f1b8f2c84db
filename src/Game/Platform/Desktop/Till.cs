using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// Stands in for a payment service: it takes no money and reports orders to the server as paid. An order is stored before it is
/// sent and stays until the server has answered, so closing the game doesn't lose it. The server delivers it only once.
/// </summary>
public static class Till
{
    const float Timeout = 10, RetrySeconds = 5;

    /// <summary>One list for each server, because an order is only known to the server that created it.</summary>
    static string StoreKey => "till_unconfirmed_" + WXSDKTool.CheckWeskel(false);

    public static string[] Unconfirmed => Settings.Text(StoreKey).Split(',', StringSplitOptions.RemoveEmptyEntries);

    /// <param name="firstTry">Runs when the first attempt is over, answered or not.</param>
    public static void Pay(string order, Action firstTry)
    {
        Store(Unconfirmed.Append(order));
        WXSDKTool.current?.StartRoutine(Confirm(order, firstTry));
    }

    /// <summary>Sends the orders that an earlier run of the game left unconfirmed.</summary>
    public static void SendUnconfirmed()
    {
        foreach (var order in Unconfirmed) WXSDKTool.current?.StartRoutine(Confirm(order, null));
    }

    static IEnumerator Confirm(string order, Action? firstTry)
    {
        while (Unconfirmed.Contains(order))
        {
            var body = HashtableTool.ToCompactJson(new Hashtable { ["order_id"] = order });
            var request = Web.PostJson(Settings.Text("till_address") + "/confirm", body, Timeout);
            yield return request;
            var answer = request.Error is null ? HashtableTool.JsonToHashtable(request.Text) : null;
            if (answer is not null) Store(Unconfirmed.Where(other => other != order));
            firstTry?.Invoke();
            if (answer.GetVal("code", 0) != 0) WXSDKTool.current?.PayFail(answer.GetVal("msg", ""));
            else if ((answer is not null || firstTry is not null) && VServer.current is { manager.closed: false }) WeskelSDKTool.current?.PaySuccess("");
            firstTry = null;
            if (answer is null) yield return new WaitRealSeconds(RetrySeconds);
        }
    }

    static void Store(IEnumerable<string> orders)
    {
        Settings.Set(StoreKey, string.Join(',', orders));
        Settings.Save();
    }
}
