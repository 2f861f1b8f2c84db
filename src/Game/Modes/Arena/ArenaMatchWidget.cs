using System.Collections;

namespace Keepfall.Game;

/// <summary>The screen of the arena ring, where players fight for the place of its master.</summary>
[Placeholder("arena")]
public sealed class ArenaMatchWidget : ZWidget<ArenaMatchWidget>, IJumpTarget
{
    /// <summary>The player waits for his fight.</summary>
    [OfPlayer] public static bool inArenaMatch;

    /// <summary>The arena that the player is in; the zone is below 1 outside any.</summary>
    [OfPlayer] public static int currentZoneID, currentRoomID;

    /// <summary>The arena that the player left to choose heroes or a castle.</summary>
    [OfPlayer] public static (int Zone, int Arena) leftArena;

    /// <summary>The arena on the screen; null while the list of arenas is.</summary>
    public Hashtable? arena { get; private set; }

    /// <summary>The arena as it was before the latest change.</summary>
    public object? lastArenaData;

    /// <summary>Raised with what happens in an arena: bets, names, fights.</summary>
    public event QelEvent<Hashtable>? OnArenaAction;

    public void ReceiveArenaAction_Data(Hashtable action) => OnArenaAction?.Invoke(action);

    /// <summary>Back to the arena that the player came from.</summary>
    public void Arrive(SystemType system, string[] parameters)
    {
        var (zone, left) = leftArena;
        leftArena = default;
        if (zone != 0 && left != 0) ZServer.instance?.Call("GetArenaData", (code, data) => arena = code == 0 ? data as Hashtable : null, zone, left);
    }

    public void Open(Hashtable? data) => arena = data;

    /// <summary>The callback gets null when the request fails.</summary>
    public static void Call(string method, Action<Hashtable?> callback, params object?[] arguments) =>
        ZServer.instance?.Call(method, (code, data) => callback(code == 0 ? data as Hashtable : null), arguments);

    // PENDING(arena): join the arena's room and show it.
    public static void OpenWidget(string host, int port, int zoneId, int arenaId) => VLaunch.LoadLevel("mainScene");
}
