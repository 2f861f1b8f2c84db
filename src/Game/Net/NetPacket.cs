namespace Keepfall.Game;

/// <summary>A message on its way out. Those of one channel needn't wait for those of others, where the transport has channels.</summary>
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
