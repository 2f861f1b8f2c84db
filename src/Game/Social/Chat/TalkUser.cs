using System.Collections;

namespace Keepfall.Game;

/// <summary>Somebody in a chat room. What the server's record leaves out is taken over from the one known before.</summary>
public sealed class TalkUser(Hashtable? row, TalkUser? known = null)
{
    public readonly int id = row.GetVal("user_id", 0);
    public readonly string name = row.GetVal("name", known?.name ?? "未获取");
    public readonly int head = Look(row, "head", known?.head, 3001);
    public readonly int headbox = Look(row, "headbox", known?.headbox, 4001);
    public readonly int title = row.GetVal("title", known?.title ?? 5001);

    /// <summary>The server's record, in which modes keep more about him.</summary>
    public Hashtable? sourceData = row;

    /// <summary>For somebody who is known, 0 means that nothing has changed.</summary>
    static int Look(Hashtable? row, string key, int? known, int standard) => row.GetVal(key, known ?? standard) is not 0 and var told ? told : known ?? 0;
}
