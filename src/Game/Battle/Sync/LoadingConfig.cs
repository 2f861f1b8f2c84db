using System.Collections;

namespace Keepfall.Game;

/// <summary>Finds an opponent, or takes the room that the server named, and sets the fight up.</summary>
public static class LoadingConfig
{
    static LoadingConfig() => World.OnReset(static () => Search = null);

    /// <summary>The latest search.</summary>
    public static FightSearch? Search { get; private set; }

    public static void OpenDialogTask(string type, Action close, Hashtable? room, int retry) => Search = new(type, close, room, retry);
}
