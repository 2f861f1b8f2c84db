using System.Collections;
using System.Runtime.CompilerServices;

namespace Keepfall.Game;

/// <summary>Helpers for the loaders, actions and readers of all features.</summary>
public sealed partial class ZUserData
{
    /// <summary>Codes of requests that failed in the client.</summary>
    public const int NoServer = -2, BadAnswer = -3;

    /// <summary>The message of readers that don't name their field.</summary>
    const string NotFetched = "未获取 ";

    /// <summary>
    /// Calls the game server, stores the answer with <paramref name="keep"/> and then runs <paramref name="then"/>. If the call fails or
    /// <paramref name="keep"/> throws, the player sees a toast and <paramref name="then"/> doesn't run. The request always completes.
    /// </summary>
    static QelRequest Load(string call, Action<object?>? keep, Action? then = null, bool mask = false, object?[]? args = null)
    {
        if (ZServer.instance is not { } server) return Completed(call, NoServer);
        var request = new QelRequest(call);
        if (mask) server.Call(call, Answer, args ?? []);
        else server.CallWithoutMask(call, Answer, args ?? []);
        return request;

        void Answer(int code, object? data)
        {
            if (code == 0 && !Kept(data)) code = BadAnswer;
            try
            {
                if (code == 0) then?.Invoke();
            }
            finally
            {
                request.Complate(code, data);
            }
        }

        bool Kept(object? data)
        {
            try
            {
                keep?.Invoke(data);
                return true;
            }
            catch (Exception e)
            {
                Log.Error($"the answer to {call} can't be used: {e}");
                ZUITool.instance?.ShowMessage("服务器返回的数据有误");
                return false;
            }
        }
    }

    /// <summary>Like <see cref="Load"/>, with the arguments first.</summary>
    static QelRequest Send(string call, object?[] args, Action? then = null, Action<object?>? keep = null, bool mask = false) =>
        Load(call, keep, then, mask, args);

    /// <summary>Shows the waiting mask until the request completes.</summary>
    /// <param name="operation">The caller, which names the mask.</param>
    internal static QelRequest Masked(QelRequest request, bool hiddenCycle = false, [CallerMemberName] string operation = "")
    {
        var name = "ZUserData." + operation;
        ZUITool.instance?.OpenWaitingMask(hiddenCycle, name);
        return WhenDone(request, _ => ZUITool.instance?.CloseWaitingMask(name));
    }

    /// <summary>Runs <paramref name="handler"/> with the code when the request completes, or at once if it already has.</summary>
    internal static QelRequest WhenDone(QelRequest request, Action<int> handler)
    {
        if (request.complate) handler(request.code);
        else request.OnComplate += (code, _) => handler(code);
        return request;
    }

    static QelRequest WhenFailed(QelRequest request, Action? failed) => WhenDone(request, code =>
    {
        if (code != 0) failed?.Invoke();
    });

    static QelRequest Completed(string name, int code = 0, object? data = null)
    {
        var request = new QelRequest(name);
        request.Complate(code, data);
        return request;
    }

    // These convert an answer to the expected type, or throw. Setters convert everything before they store anything.
    static Hashtable Record(object? answer) => answer as Hashtable ?? throw WrongShape("a record", answer);

    static Hashtable? RecordOrNone(object? answer) => answer is null ? null : Record(answer);

    static string Text(object? answer) => answer?.ToString() ?? "";

    /// <summary>A list of prize tables, or a single one.</summary>
    static List<Hashtable> OneOrMore(object? answer) => answer is Hashtable { Count: > 0 } one ? [one] : Rows(answer);

    static List<Hashtable> Rows(object? answer) => [.. Elements(answer).Select(Record)];

    static List<int> Numbers(object? answer) => [.. Elements(answer).Select(static number => Convert.ToInt32(number))];

    /// <summary>Of two rows with the same id, the later one stays.</summary>
    static Dictionary<int, Hashtable> ById(object? answer, string idKey)
    {
        Dictionary<int, Hashtable> byId = [];
        foreach (var row in Rows(answer)) byId[row.GetVal(idKey, 0)] = row;
        return byId;
    }

    /// <summary>The numbers in a text such as 3|5.</summary>
    static List<int> Ints(Hashtable? record, string key, char separator) =>
        [.. record.GetVal(key, "").Split(separator, StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];

    /// <summary>Sorts rows by a number, ascending. Equal rows keep their order.</summary>
    static List<Hashtable> Sorted(IEnumerable<Hashtable> rows, string key) => [.. rows.OrderBy(row => row.GetVal(key, 0d))];

    static int Flag(bool value) => value ? 1 : 0;

    /// <summary>Counts by item, from rows of "card_id" and "card_num".</summary>
    static Dictionary<int, int> CardCounts(object? answer) => ById(answer, "card_id").ToDictionary(card => card.Key, card => card.Value.GetVal("card_num", 0));

    static IEnumerable<object?> Elements(object? answer) => answer switch
    {
        null or Hashtable { Count: 0 } => [],
        IList list => list.Cast<object?>(),
        _ => throw WrongShape("a list", answer),
    };

    static InvalidDataException WrongShape(string wanted, object? answer) => new($"{wanted} belongs here, not {answer?.GetType().Name ?? "null"}");

    /// <summary>Reads a field that is null until it is loaded.</summary>
    static T? Fetched<T>(T? data, bool canNull, string? message = null, [CallerArgumentExpression(nameof(data))] string name = "") where T : class =>
        data ?? (canNull ? null : throw new InvalidOperationException(message ?? NotFetched + name));

    /// <summary>Reads a collection that is empty until it is loaded.</summary>
    /// <param name="canNull">Returns null instead of an empty collection if it isn't loaded.</param>
    static T? Gated<T>(T container, bool isLoaded, bool canNull) where T : class => isLoaded || !canNull ? container : null;
}
