using System.Collections;

namespace Keepfall.Game;

/// <summary>How each part of the player's data is asked for.</summary>
public sealed partial class ZUserData
{
    /// <summary>Asks the game server and keeps its answer. When that fails, all stays as it was and nothing follows.</summary>
    static void Load(string call, Action<object?> keep, Action? then, bool mask = false)
    {
        if (ZServer.instance is not { } server) return;
        if (mask) server.Call(call, Answer);
        else server.CallWithoutMask(call, Answer);

        void Answer(int code, object? data)
        {
            if (code != 0) return;
            keep(data);
            then?.Invoke();
        }
    }

    static List<Hashtable> Rows(object? answer) => HashtableTool.ToList<Hashtable>(answer) ?? [];

    static Dictionary<int, Hashtable> ById(object? rows, string idKey) => rows is null ? [] : HashtableTool.ToDict2<int, Hashtable>(rows, idKey);
}
