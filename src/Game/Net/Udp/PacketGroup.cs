namespace Keepfall.Game;

/// <summary>Says which piece of which split message a packet has. The group id 0 stands for a message in one piece.</summary>
/// <param name="SmallLength">How many pieces the group has.</param>
/// <param name="SmallNum">The number of the piece, from 1.</param>
public readonly record struct PacketGroup(uint SmallId, int SmallLength, int SmallNum)
{
    public static readonly PacketGroup Whole = new(0, 1, 1);

    public bool IsWhole => SmallId == 0;

    public static PacketGroup Read(ref DatagramReader reader)
    {
        var id = reader.UInt();
        if (id == 0)
            return Whole;
        var group = new PacketGroup(id, reader.Int(), reader.Int());
        return group.SmallNum >= 1 && group.SmallNum <= group.SmallLength
            ? group
            : throw new InvalidDataException($"Piece {group.SmallNum} of {group.SmallLength} of a split message.");
    }

    public void Write(ref DatagramWriter writer)
    {
        writer.UInt(SmallId);
        if (IsWhole)
            return;
        writer.Int(SmallLength);
        writer.Int(SmallNum);
    }
}
