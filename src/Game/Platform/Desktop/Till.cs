using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// Stands in for a payment service: it pays orders from a purse of play money, which the server keeps. An order is stored before it
/// is sent and stays until the server has answered, so closing the game doesn't lose it. The server delivers it only once.
/// </summary>
public static class Till
{
    public const string ClosedText = "这个服务器没有开放充值";

    const float Timeout = 10, RetrySeconds = 5;

    /// <summary>Whether this server sells anything for money.</summary>
    public static bool IsOpen => Settings.Int("till_open", 1) == 1;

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

    internal static WebAnswer Ask(string question, string order) =>
        Web.PostJson($"{Settings.Text("till_address")}/{question}", HashtableTool.ToCompactJson(new Hashtable { ["order_id"] = order }), Timeout);

    static IEnumerator Confirm(string order, Action? firstTry)
    {
        while (Unconfirmed.Contains(order))
        {
            var request = Ask("confirm", order);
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
