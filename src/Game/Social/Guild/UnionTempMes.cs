using System.Collections;

namespace Keepfall.Game;

/// <summary>A message in the guild's chat.</summary>
public sealed class UnionTempMes : MainTalkServer.TalkMessage
{
    public readonly UnionChatType type;
    public readonly string method;

    /// <summary>The row that the server sent.</summary>
    public readonly Hashtable data;

    public UnionTempMes(Hashtable row)
    {
        data = row;
        id = row.GetVal("userid", 0);
        type = row.GetVal("type", UnionChatType.Normal);
        method = row.GetVal("method", "");
        message = row.GetVal("msg", "");
        myTime = GamePara.TimeStampToTime(row.GetVal("created_at", 0L));
    }
}
