namespace Keepfall.Game;

/// <summary>Joins the pieces of a split message. Memory is only allocated for pieces that have arrived, not for the number that the peer claims.</summary>
public sealed class SubPackets(int pieceCount)
{
    readonly Dictionary<int, byte[]> packets = [];
    int length;

    public int Count => packets.Count;

    /// <summary>Adds a piece. Returns the whole message when no piece is missing any more.</summary>
    public byte[]? Add(int place, byte[] piece)
    {
        if (place > pieceCount || !packets.TryAdd(place, piece))
            return null;
        length += piece.Length;
        return packets.Count == pieceCount ? Join() : null;
    }

    byte[] Join()
    {
        var message = new byte[length];
        var position = 0;
        for (var place = 1; place <= pieceCount; place++)
        {
            packets[place].CopyTo(message, position);
            position += packets[place].Length;
        }
        return message;
    }
}
