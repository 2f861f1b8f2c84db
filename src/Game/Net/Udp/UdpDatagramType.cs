namespace Keepfall.Game;

/// <summary>The first byte of every datagram, followed by a client id and the body.</summary>
public enum UdpDatagramType : byte
{
    /// <summary>Requests a connection. The id is the sender's own, the body its delivery mode.</summary>
    Connect,

    /// <summary>The body is the accepting side's new client id.</summary>
    ConnectReply,
    ConnectConfirm,

    /// <summary>Data.</summary>
    PSH,

    /// <summary>The body is the number of a data packet that arrived.</summary>
    ACK,

    /// <summary>The sender has no connection with this id, or has closed it.</summary>
    Reset,
}
