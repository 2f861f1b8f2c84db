namespace Keepfall.Game;

/// <summary>An outgoing message. On a transport with channels, a lost message only delays its own channel.</summary>
public readonly record struct NetPacket(byte[] Bytes, char Channel = NetPacket.Common)
{
    public const char Common = (char)0;
    public const char UserDie = (char)1;
    public const char UpLoad = (char)2;
    public const char FightEvents = (char)150;

    /// <summary>The channel of a call.</summary>
    public static char ChannelOf(string method) => method switch
    {
        "ES" => FightEvents,
        "UserDie" => UserDie,
        "UpLoad" => UpLoad,
        _ => Common,
    };
}
