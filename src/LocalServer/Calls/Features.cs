using System.Collections;

namespace Keepfall.LocalServer;

/// <summary>What the game server switches on and off by number.</summary>
static class Features
{
    const int Count = 14;
    const int Adverts = 8;

    /// <summary>Each feature with the channels where it is off. There is nobody here to show adverts.</summary>
    public static readonly object?[] CloseTable =
        [.. Enumerable.Range(1, Count).Select(id => new Hashtable { ["id"] = id, ["channels"] = id == Adverts ? VServer.GetAppChannelId() : "" })];
}
