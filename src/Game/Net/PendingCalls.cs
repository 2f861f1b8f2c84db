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

    /// <summary>Numbers a call; with a callback it is remembered until <see cref="Take"/>.</summary>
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

    /// <summary>The call that a reply answers, which no longer waits then; null when none has this id.</summary>
    public CallBackInfo? Take(string id)
    {
        lock (guard) return calls.Remove(id, out var call) ? call : null;
    }

    /// <summary>The calls that were sent and fit, oldest first.</summary>
    public List<CallBackInfo> Sent(Func<CallBackInfo, bool> fits)
    {
        lock (guard) return [.. calls.Values.Where(call => call.sendDatas is not null && fits(call)).OrderBy(call => call.number)];
    }

    /// <summary>Forgets all calls and counts from 1 again.</summary>
    public void Clear()
    {
        lock (guard)
        {
            calls.Clear();
            callbackIndex = 0;
        }
    }
}
