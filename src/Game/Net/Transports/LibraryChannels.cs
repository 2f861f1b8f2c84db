namespace Keepfall.Game;

/// <summary>The channels calls are sent on, as the library numbers them. Messages of one channel never wait for those of another.</summary>
public static class LibraryChannels
{
    public const byte Count = 4;

    public const char FightEvents = (char)150;
    public const char UserDie = (char)1;
    public const char UpLoad = (char)2;

    public static byte Of(char channel) => channel switch
    {
        UserDie => 1,
        UpLoad => 2,
        FightEvents => 3,
        _ => 0,
    };
}
