using System.Collections;

namespace Keepfall.Game;

/// <summary>Somebody in a chat room. What the server's record leaves out is taken over from the one known before.</summary>
public sealed class TalkUser(Hashtable? row, TalkUser? known = null)
{
    public readonly int id = row.GetVal("user_id", 0);
    public readonly string name = row.GetVal("name", known?.name ?? "未获取");
    public readonly int head = row.GetVal("head", known?.head ?? 3001);
    public readonly int headbox = row.GetVal("headbox", known?.headbox ?? 4001);
    public readonly int title = row.GetVal("title", known?.title ?? 5001);

    /// <summary>The server's record, in which modes keep more about him.</summary>
    public Hashtable? sourceData = row;
}
