namespace Keepfall.Game;

/// <summary>Waits for the answer to an invitation that the player sent.</summary>
[Placeholder("invitations")]
public sealed class InviteWgt : Component
{
    /// <summary>Who is invited.</summary>
    public int targerId;

    /// <summary>Withdraws the invitation.</summary>
    public void Cancle() => ZServer.instance?.CallWithoutMask("CancelInviteFriend", (_, _) => Object.Destroy(), targerId, 0);
}
