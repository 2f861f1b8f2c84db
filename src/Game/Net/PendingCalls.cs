using System.Globalization;

namespace Keepfall.Game;

/// <summary>The calls of one connection manager that wait for a reply, in the order they were made. Safe from any thread.</summary>
public sealed class PendingCalls
{
    readonly Lock guard = new();
    readonly Dictionary<string, CallBackInfo> calls = [];
    int callbackIndex;

    public int Count
    {
        get
        {
            lock (guard) return calls.Count;
        }
    }

    /// <summary>Gives a call its number. A call with a callback is kept until <see cref="Take"/>.</summary>
    public (int Number, CallBackInfo? Call) Add(string method, Action<int, object?>? callback)
    {
        lock (guard)
        {
            callbackIndex = (callbackIndex + 1) % int.MaxValue;
            if (callback is null) return (callbackIndex, null);
            var id = string.Create(CultureInfo.InvariantCulture, $"C_{method}{callbackIndex}");
            return (callbackIndex, calls[id] = new CallBackInfo(id, method, callbackIndex, callback));
        }
    }

    /// <summary>Removes and returns the call that a reply answers, or null.</summary>
    public CallBackInfo? Take(string id)
    {
        lock (guard) return calls.Remove(id, out var call) ? call : null;
    }

    /// <summary>The matching calls among those already sent, oldest first.</summary>
    public List<CallBackInfo> Sent(Func<CallBackInfo, bool> fits)
    {
        lock (guard) return [.. calls.Values.Where(call => call.sendDatas is not null && fits(call)).OrderBy(call => call.number)];
    }

    /// <summary>Drops all calls and restarts the numbers at 1.</summary>
    public void Clear()
    {
        lock (guard)
        {
            calls.Clear();
            callbackIndex = 0;
        }
    }
}
