namespace Keepfall.Game;

/// <summary>The first byte of every datagram. A client id follows it, then the body.</summary>
public enum UdpDatagramType : byte
{
    /// <summary>Names the sender's id; the body is its delivery mode.</summary>
    Connect,

    /// <summary>The body is the accepting side's new client id.</summary>
    ConnectReply,
    ConnectConfirm,

    /// <summary>Data.</summary>
    PSH,

    /// <summary>The body is the number of a data packet that arrived.</summary>
    ACK,

    /// <summary>Names a client id that the sender doesn't know (any more).</summary>
    Reset,
}
