using System.Net;
using System.Net.Sockets;

namespace Keepfall.Game;

static class HostAddress
{
    /// <summary>Resolves a host name or address; may block. Returns IPv4 addresses only, over which all game servers are reached.</summary>
    public static IPAddress Find(string host) =>
        IPAddress.TryParse(host, out var literal) ? literal : Dns.GetHostAddresses(host, AddressFamily.InterNetwork) is [var first, ..]
            ? first
            : throw new SocketException((int)SocketError.HostNotFound);
}
