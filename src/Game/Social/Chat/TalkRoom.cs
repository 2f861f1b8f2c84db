using System.Collections;

namespace Keepfall.Game;

/// <summary>A chat room as the game server lists it.</summary>
/// <param name="host">Empty for the game server's.</param>
public sealed record TalkRoom(string host, int port, int roomid, int count)
{
    public static TalkRoom Of(Hashtable row) => new(row.GetVal("host", ""), row.GetVal("port", 0), row.GetVal("room_id", 0), row.GetVal("usercount", 0));
}
