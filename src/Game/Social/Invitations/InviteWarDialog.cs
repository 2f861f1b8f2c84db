using System.Collections;

namespace Keepfall.Game;

/// <summary>A friend invites the player to a duel, or to fight the raid's boss together.</summary>
public sealed class InviteWarDialog : FightOfferDialog
{
    const int ToBoss = 3;

    /// <summary>A longer name is cut; one of this length is written smaller.</summary>
    const int LongestName = 5, SmallSize = 20;

    public Label nameLabel = null!, TipLabel = null!;

    bool canRefuse = true;

    protected override int Type => Offer.GetVal("fight_type", 0);

    public override void Open(Hashtable offer)
    {
        Take(offer);
        base.Open(offer);
        var name = offer.GetVal("name", "")!;
        WCSystemMessage.RecordWCSystemMessage(SystemMessageType.FriendBattle, name);
        nameLabel.Text = name.Shorten(LongestName, kept: LongestName - 1);
        if (name.Length == LongestName) nameLabel.Size = SmallSize;
        if (Type == ToBoss) TipLabel.Text = "向您发起了BOSS战邀请";
    }

    /// <summary>Closes whatever the server answers. If the refusal has failed, the invitation opens again.</summary>
    public override void OnClickRefuseBtn()
    {
        if (!canRefuse) return;
        canRefuse = false;
        Refuse(Offer, () => this.Live()?.Close());
    }

    /// <param name="then">Runs whether or not the server has taken it.</param>
    public static void Refuse(Hashtable offer, Action? then) => ZServer.instance?.CallWithoutMask("RefuseFriendToFight", (code, _) =>
    {
        if (code == 0) ZUserData.instance?.DeleChallengeData(offer);
        then?.Invoke();
    }, offer.GetVal("userid", 0));
}
