using System.Net;
using System.Net.Sockets;

namespace Keepfall.Game;

public static class HostAddress
{
    /// <summary>
    /// Resolves a host name or address; may block. Returns IPv4 addresses only, over which all game servers are reached. Those of a joined server
    /// all run on its machine, whatever it says.
    /// </summary>
    public static IPAddress Find(string host)
    {
        host = Web.Only?.Host ?? host;
        if (IPAddress.TryParse(host, out var literal)) return literal;
        return Dns.GetHostAddresses(host, AddressFamily.InterNetwork) is [var first, ..] ? first : throw new SocketException((int)SocketError.HostNotFound);
    }
}
