using LiteNetLib;
using LiteNetLib.Layers;

namespace Keepfall.Game;

/// <summary>The datagram library's settings that both ends of a connection must share.</summary>
public static class LibraryManager
{
    /// <param name="lostAfter">Milliseconds of silence after which the other end counts as gone.</param>
    /// <param name="layer">Sees all datagrams.</param>
    public static NetManager Create(INetEventListener events, int lostAfter = 5000, PacketLayerBase? layer = null) => new(events, layer)
    {
        UnsyncedEvents = true,
        AutoRecycle = true,
        IPv6Enabled = false,
        ChannelsCount = LibraryChannels.Count,
        DisconnectTimeout = lostAfter,
    };
}
