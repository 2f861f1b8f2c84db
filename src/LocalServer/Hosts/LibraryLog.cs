using LiteNetLib;

namespace Keepfall.LocalServer;

/// <summary>Takes the datagram library's own lines. It has one for each strange packet, and would write them all to the console.</summary>
sealed class LibraryLog(Limits limits) : INetLogger
{
    public void WriteNet(NetLogLevel level, string text, params object[] values)
    {
        if (limits.AllowsLine()) Log.Warning("Datagrams: " + text);
    }
}
