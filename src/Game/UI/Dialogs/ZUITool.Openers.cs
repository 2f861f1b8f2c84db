using System.Collections;

namespace Keepfall.Game;

/// <summary>Opening the dialogs of all features; what each needs besides its template is in <see cref="DialogOpener"/>.</summary>
public sealed partial class ZUITool
{
    /// <summary>If set, receives fight invitations instead of their dialog; for automatic test fights.</summary>
    [RunTime] public QelEvent<Hashtable>? OnTestInvite;

    public InviteWarDialog? currentInviteWarDialog => Opened<InviteWarDialog>();

    public GetChallengeDialog? currentGetChallengeDialog => Opened<GetChallengeDialog>();

    public InviteWgt? currentInviteWgt => Opened<InviteWgt>();

    /// <summary>
    /// Creates a dialog for the caller to fill: <c>Open&lt;ReportPanel&gt;()?.Load(userId, name)</c>. Returns null if it may not open now, or if it has
    /// no template; the player is then told that the feature isn't open.
    /// </summary>
    /// <param name="parent">Overrides the default canvas.</param>
    /// <param name="template">For a class with several templates.</param>
    public T? Open<T>(SceneObject? parent = null, string? template = null) where T : Component
    {
        var name = typeof(T).Name;
        var opener = DialogOpener.Of(name);
        if (opener.UsedAgain && Opened<T>() is { } there) return there;
        if (opener.Single && SCanvas.Object.FindAllBelow<T>(inactiveToo: true).Exists(static open => !FadesOut(open.Object))) return null;
        if (opener.NotInStories && ZUserData.instance is { isPlayStory: true }) return null;
        if (opener.Sound is { } sound) ZSoundTool.PlaySound(sound);
        parent = parent.Live() ?? (opener.AmongScreens ? ACanvas : SCanvas).Object;
        return FindDialog(name, template)?.Create(parent).Get<T>();
    }

    /// <summary>The open dialog for offers of this kind. Friends and raids have one, challenges another.</summary>
    public FightOfferDialog? OfferDialog(Hashtable offer) => IsInvitation(offer) ? currentInviteWarDialog : currentGetChallengeDialog;

    public static bool IsInvitation(Hashtable offer) => offer.GetVal("fight_type", 0) is 0 or 3;

    /// <summary>Shows another player's fight offer when nothing is in its way. One that something else has closed comes again until it is answered.</summary>
    public void OpenFightDialog(Hashtable offer)
    {
        if (IsInvitation(offer) && OnTestInvite is { } test) test(offer);
        else StartRoutine(Offer());

        IEnumerator Offer()
        {
            while (true)
            {
                yield return new FreeMoment(IsInvitation(offer) ? ByItself.Invitation : ByItself.Challenge);
                if (ZUserData.instance?.challengeData.Contains(offer) != true) yield break;
                FightOfferDialog? dialog = IsInvitation(offer) ? Open<InviteWarDialog>() : Open<GetChallengeDialog>();
                dialog?.Open(offer);
                while (dialog.IsLive()) yield return null;
            }
        }
    }

    public void OpenMatchSuperDialog() => Open<MatchSuperDialog>()?.Open();

    /// <summary>Waits for the answer to an invitation that the player has sent. If the other has sent one too, the fight has begun already.</summary>
    public void OpenMyInviteDialog(int userId)
    {
        if (!LoadingConfig.IsRunning) Open<InviteWgt>()?.Load(userId);
    }

    /// <summary>Counts down over the fight.</summary>
    public void CreateBossCountDown(string title, int count) => Open<BossCountDownUI>(NFCamera.current?.canvas.Live()?.Object)?.MyStart(title, count);

    /// <summary>Whether the dialog has a template.</summary>
    public static bool HasDialog(string name) => Assets.Load<Template>("dialog", "dialog", name, canNull: true) is not null;

    static Template? FindDialog(string name, string? template = null)
    {
        var opener = DialogOpener.Of(name);
        return FindTemplate(opener.Bundle, opener.Bundle, template ?? opener.Template ?? name);
    }

    /// <summary>A dialog that fades out takes no more touches, and doesn't keep another one from opening.</summary>
    static bool FadesOut(SceneObject dialog) => dialog.Get<CanvasGroup>() is { BlocksRaycasts: false };

    T? Opened<T>() where T : Component => SCanvas.Object.FindBelow<T>(inactiveToo: true);
}
