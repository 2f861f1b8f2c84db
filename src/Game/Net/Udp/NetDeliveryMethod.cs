namespace Keepfall.Game;

/// <summary>How a datagram connection delivers messages. It is one byte of the connection request.</summary>
public enum NetDeliveryMethod : byte
{
    /// <summary>As sent: may be lost, doubled or out of order.</summary>
    Unreliable,

    /// <summary>May be lost, but nothing older than the newest message seen is delivered.</summary>
    UnreliableSequenced,

    /// <summary>Each message once, as soon as it is whole.</summary>
    ReliableUnordered,

    /// <summary>Each message once, in the order sent.</summary>
    ReliableOrdered,
}
