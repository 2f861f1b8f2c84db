using System.Collections;

namespace Keepfall.Game;

/// <summary>A resident that the player has beaten wants another duel, and pays for it.</summary>
public sealed class GetChallengeDialog : FightOfferDialog
{
    const int Challenge = 2, OfChallenge = 1;

    /// <summary>The coins for playing it to the end.</summary>
    public Label awardLabel = null!;

    protected override int Type => Challenge;

    public override void Open(Hashtable offer)
    {
        Take(offer);
        base.Open(offer);
        awardLabel.Text = "x" + GamePara.gameConfig.GetVal("revenge_coin", 0);
    }

    public override void OnClickRefuseBtn()
    {
        ZUserData.instance?.DeleChallengeData(Offer);
        ZServer.instance?.CallWithoutMask("RefuseFriendToFight", null, userId, OfChallenge);
        Close();
    }
}
