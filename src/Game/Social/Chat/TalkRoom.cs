using System.Collections;

namespace Keepfall.Game;

/// <summary>A chat room as the game server lists it.</summary>
/// <param name="host">Empty for the game server's.</param>
public sealed record TalkRoom(string host, int port, int roomid, int count)
{
    /// <summary>Asks the game server for the rooms of a chat, with the people who are in them now.</summary>
    public static void Load(string call, object?[] arguments, Action<List<TalkRoom>> then) => ZServer.instance?.CallWithoutMask(call, (code, data) =>
    {
        if (code == 0) then(HashtableTool.ToList<Hashtable>(data)!.ConvertAll(Of));
    }, arguments);

    public static TalkRoom Of(Hashtable row) => new(row.GetVal("host", ""), row.GetVal("port", 0), row.GetVal("room_id", 0), row.GetVal("usercount", 0));
}
