using System.Net;

namespace Keepfall.LocalServer;

/// <summary>Who is connected to a host, by address. Friends behind one router share theirs. Safe from any thread.</summary>
sealed class Visitors
{
    /// <summary>Connections that an address may have at once, so that nobody uses up the server's.</summary>
    public const int MostConnections = 100;

    /// <summary>Whoever hasn't logged in by then is cut off.</summary>
    public static readonly TimeSpan LoginTime = TimeSpan.FromSeconds(15);

    readonly Dictionary<IPAddress, Visitor> present = [];

    /// <summary>Counts a new connection; null when its address has too many.</summary>
    public Visitor? Admit(IPAddress address)
    {
        lock (present)
        {
            if (!present.TryGetValue(address, out var visitor)) present[address] = visitor = new(address);
            if (visitor.Connections == MostConnections) return null;
            visitor.Connections++;
            return visitor;
        }
    }

    public void Leave(Visitor visitor)
    {
        lock (present)
            if (--visitor.Connections == 0) present.Remove(visitor.Address);
    }
}
