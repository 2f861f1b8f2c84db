namespace Keepfall.Game;

public sealed partial class ZUserData
{
    /// <summary>There is mail that the player hasn't read.</summary>
    public bool newMailTip;

    /// <summary>The mail that is held isn't all of it.</summary>
    public bool isNeedFlushMail = true;
}
