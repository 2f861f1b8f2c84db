using System.Collections;

namespace Keepfall.Game;

public sealed partial class ZUserData
{
    /// <summary>There is unread mail.</summary>
    public bool newMailTip;

    /// <summary>The mail must be loaded again.</summary>
    public bool isNeedFlushMail = true;

    /// <summary>The first page of the mailbox, as it was when it closed.</summary>
    public List<Hashtable> mailList = [];
}
