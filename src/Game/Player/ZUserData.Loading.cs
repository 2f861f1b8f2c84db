using System.Collections;

namespace Keepfall.Game;

/// <summary>How each part of the player's data is asked for.</summary>
public sealed partial class ZUserData
{
    /// <summary>Asks the game server and keeps its answer. When that fails, all stays as it was and nothing follows; the request completes in any case.</summary>
    static QelRequest? Load(string call, Action<object?> keep, Action? then = null, bool mask = false)
    {
        if (ZServer.instance is not { } server) return null;
        var request = new QelRequest(call);
        if (mask) server.Call(call, Answer);
        else server.CallWithoutMask(call, Answer);
        return request;

        void Answer(int code, object? data)
        {
            try
            {
                if (code == 0) keep(data);
            }
            finally
            {
                request.Complate(code, data);
            }
            if (code == 0) then?.Invoke();
        }
    }

    static List<Hashtable> Rows(object? answer) => HashtableTool.ToList<Hashtable>(answer) ?? [];

    static Dictionary<int, Hashtable> ById(object? rows, string idKey) => rows is null ? [] : HashtableTool.ToDict2<int, Hashtable>(rows, idKey);
}
