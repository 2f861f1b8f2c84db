using System.Collections;

namespace Keepfall.Game;

/// <summary>Somebody's offer to fight.</summary>
public abstract class FightOfferDialog : Component
{
    public Button acceptBtn = null!, refuseBtn = null!;

    /// <summary>The backdrop; a click on it refuses.</summary>
    public Button maskBtn = null!;

    public CanvasGroup dialog = null!;
    public PersonView person = null!;

    /// <summary>Who offers.</summary>
    public int userId;

    bool canAccept = true;

    protected Hashtable Offer { get; private set; } = [];

    /// <summary>How the server is told what is accepted.</summary>
    protected abstract int Type { get; }

    public virtual void Open(Hashtable offer)
    {
        ZSoundTool.PlaySound("Panel_Open");
        person.Load(new(offer) { ["headbox"] = offer["head_box"] });
        dialog.FadeIn();
    }

    /// <summary>The room that the server opens starts the fight. After a failure, which the player is told, he can try again.</summary>
    public void OnClickAcceptBtn()
    {
        if (!canAccept) return;
        canAccept = false;
        ZServer.instance?.CallWithoutMask("AcceptFriendToFight", (code, _) =>
        {
            canAccept = true;
            if (code != 0) return;
            ZUserData.instance?.DeleChallengeData(Offer);
            this.Live()?.Object.Destroy();
        }, userId, Type);
    }

    public abstract void OnClickRefuseBtn();

    public void Close()
    {
        ZSoundTool.PlaySound("Panel_Close");
        Object.Destroy();
    }

    protected void Take(Hashtable offer) => (Offer, userId) = (offer, offer.GetVal("userid", 0));

    protected override void OnWake()
    {
        acceptBtn.Clicked += OnClickAcceptBtn;
        refuseBtn.Clicked += OnClickRefuseBtn;
        maskBtn.Clicked += OnClickRefuseBtn;
    }
}
