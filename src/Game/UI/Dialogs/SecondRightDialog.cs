namespace Keepfall.Game;

/// <summary>A confirmation or message dialog with a custom title. Its buttons call back only after the fade-in.</summary>
public sealed class SecondRightDialog : Component
{
    const float FadeTime = .4f;

    public CanvasGroup uiCanvasGroup = null!;
    public Label text_top = null!, rightText = null!, cancleText = null!;
    public RichText text_main = null!;

    /// <summary>Used instead of the rich text for plain messages.</summary>
    public Text text_main2 = null!;

    public Button btn_yes = null!, btn_no = null!, btn_mask = null!;

    Action? yesCall, noCall;
    bool open, ready, hasButtons, maskCloses, noDestroy;

    /// <param name="showBtn">False hides both buttons; a click beside the dialog then confirms.</param>
    /// <param name="noDestroy">Closing only deactivates the dialog, so that it can be opened again.</param>
    /// <param name="hiddenCanvasBtn">Hides the cancel button.</param>
    public void OpenDialog(
        string topText, string mainText, Action? yesCall = null, bool showBtn = true, bool IsRichLabel = true, Action? noCall = null,
        bool noDestroy = false, bool hiddenCanvasBtn = false, bool canOnclickMaskBtn = true, string rightText = "确认", string cancleText = "取消")
    {
        this.yesCall = yesCall;
        this.noCall = noCall;
        this.noDestroy = noDestroy;
        hasButtons = showBtn;
        maskCloses = canOnclickMaskBtn;
        text_top.Text = topText;
        this.rightText.Text = rightText;
        this.cancleText.Text = cancleText;
        Label main = IsRichLabel ? text_main : text_main2;
        main.Text = mainText;
        text_main.Object.Active = IsRichLabel;
        text_main2.Object.Active = !IsRichLabel;
        btn_yes.Object.Active = showBtn;
        btn_no.Object.Active = showBtn && !hiddenCanvasBtn;

        Object.Active = true;
        open = true;
        ready = false;
        ZSoundTool.PlaySound("Panel_Open");
        uiCanvasGroup.FadeIn(FadeTime).WhenDone(() => ready = true);
    }

    public void ClickClose()
    {
        if (!open) return;
        open = false;
        ZSoundTool.PlaySound("Panel_Close");
        uiCanvasGroup.FadeOut().WhenDone(() =>
        {
            if (noDestroy) Object.Active = false;
            else Object.Destroy();
        });
    }

    protected override void OnWake()
    {
        btn_yes.Clicked += Confirm;
        btn_no.Clicked += Cancel;
        btn_mask.Clicked += ClickBeside;
    }

    void Confirm()
    {
        if (!open || !ready) return;
        ClickClose();
        yesCall?.Invoke();
    }

    void Cancel()
    {
        if (!open) return;
        ClickClose();
        if (ready) noCall?.Invoke();
    }

    void ClickBeside()
    {
        if (!open || !maskCloses) return;
        if (!hasButtons) yesCall?.Invoke();
        Cancel();
    }
}
