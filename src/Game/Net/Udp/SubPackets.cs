namespace Keepfall.Game;

/// <summary>A split message being put together. Room is taken as pieces arrive, never by the count a peer claims.</summary>
public sealed class SubPackets(int pieceCount)
{
    readonly Dictionary<int, byte[]> packets = [];
    int length;

    public int Count => packets.Count;

    /// <summary>Adds a piece; gives the whole message when it was the last one missing.</summary>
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
