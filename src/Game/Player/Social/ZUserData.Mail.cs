namespace Keepfall.Game;

public sealed partial class ZUserData
{
    /// <summary>There is unread mail.</summary>
    public bool newMailTip;

    /// <summary>The mail must be loaded again.</summary>
    public bool isNeedFlushMail = true;
}
