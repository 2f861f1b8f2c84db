namespace Keepfall.Game;

/// <summary>Packet numbers and group ids run from 1 to <see cref="Last"/> and then start again at 1.</summary>
public static class PacketNumber
{
    public const uint Last = uint.MaxValue - 1;

    public static uint Next(uint number) => number >= Last ? 1 : number + 1;

    /// <summary>How far <paramref name="number"/> lies ahead of <paramref name="last"/>, across the wrap; 0 or less is old.</summary>
    public static int Ahead(uint last, uint number) => unchecked((int)(number - last));
}
