using System.Net;
using System.Net.Sockets;

namespace Keepfall.Game;

static class HostAddress
{
    /// <summary>The address a host text names. All game servers are reached over IPv4, so a name's other addresses don't count.</summary>
    public static async Task<IPAddress> Find(string host, CancellationToken stop)
    {
        if (IPAddress.TryParse(host, out var literal)) return literal;
        var found = await Dns.GetHostAddressesAsync(host, AddressFamily.InterNetwork, stop).ConfigureAwait(false);
        return found.Length > 0 ? found[0] : throw new SocketException((int)SocketError.HostNotFound);
    }
}
