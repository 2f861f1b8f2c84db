using System.Collections;

namespace Keepfall.Game;

/// <summary>Another player's offer to fight. When it closes, the next unanswered offer opens.</summary>
[Placeholder("invitations")]
public abstract class FightOfferDialog : Component
{
    /// <summary>Who offers.</summary>
    public int userId;

    public void Open(Hashtable offer) => userId = offer.GetVal("userid", 0);

    public void Close()
    {
        Object.DestroyNow();
        if (ZUserData.instance is { challengeData: [var next, ..] }) ZUITool.instance?.OpenFightDialog(next);
    }
}
