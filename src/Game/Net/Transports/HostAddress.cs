using System.Net;
using System.Net.Sockets;

namespace Keepfall.Game;

static class HostAddress
{
    /// <summary>The address a host text names; it may take a while. All game servers are reached over IPv4, so a name's other addresses don't count.</summary>
    public static IPAddress Find(string host) =>
        IPAddress.TryParse(host, out var literal) ? literal : Dns.GetHostAddresses(host, AddressFamily.InterNetwork) is [var first, ..]
            ? first
            : throw new SocketException((int)SocketError.HostNotFound);
}
