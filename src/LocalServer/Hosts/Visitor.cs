using System.Net;

namespace Keepfall.LocalServer;

/// <summary>An address that is connected to a host.</summary>
sealed class Visitor(IPAddress address)
{
    public IPAddress Address => address;

    public int Connections { get; set; }

    /// <summary>In which calls from all its connections wait for each other, so that an address stands only once in the server's own line.</summary>
    public SemaphoreSlim Line { get; } = new(1);
}
