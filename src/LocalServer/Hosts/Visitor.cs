using System.Net;

namespace Keepfall.LocalServer;

/// <summary>An address that is connected. Locked while a call from it is carried out: however many connections it has, it waits in the server's line only once.</summary>
sealed class Visitor(IPAddress address)
{
    public IPAddress Address => address;

    public int Connections { get; set; }

    public Lock Turn { get; } = new();
}
