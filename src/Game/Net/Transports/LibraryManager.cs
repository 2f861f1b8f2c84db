using LiteNetLib;

namespace Keepfall.Game;

/// <summary>The datagram library's settings that both ends of a connection must share.</summary>
public static class LibraryManager
{
    /// <param name="lostAfter">Milliseconds of silence after which the other end counts as gone.</param>
    public static NetManager Create(INetEventListener events, int lostAfter = 5000) => new(events)
    {
        UnsyncedEvents = true,
        AutoRecycle = true,
        IPv6Enabled = false,
        ChannelsCount = LibraryChannels.Count,
        DisconnectTimeout = lostAfter,
    };
}
