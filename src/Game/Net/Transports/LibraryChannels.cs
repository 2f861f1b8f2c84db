namespace Keepfall.Game;

/// <summary>The library's channel number for each <see cref="NetPacket.Channel"/>.</summary>
public static class LibraryChannels
{
    internal const byte Count = 4;

    public static byte Of(char channel) => channel switch
    {
        NetPacket.UserDie => 1,
        NetPacket.UpLoad => 2,
        NetPacket.FightEvents => 3,
        _ => 0,
    };
}
