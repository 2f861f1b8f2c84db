namespace Keepfall.Game;

/// <summary>Waits for the answer to an invitation that the player has sent.</summary>
public sealed class InviteWgt : Component
{
    public CanvasGroup dialog = null!;
    public Button cancle = null!;

    /// <summary>Who is invited.</summary>
    public int targerId;

    public void Load(int id)
    {
        targerId = id;
        ZSoundTool.PlaySound("Panel_Open");
        dialog.FadeIn();
    }

    /// <summary>Withdraws the invitation, also one that was refused already.</summary>
    public void Cancle()
    {
        ZSoundTool.PlaySound("Btn_TagSwitch");
        ZServer.instance?.CallWithoutMask("CancelInviteFriend", (_, _) => this.Live()?.Object.Destroy(), targerId, 0);
    }

    protected override void OnWake() => cancle.Clicked += Cancle;
}
