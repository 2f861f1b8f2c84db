namespace Keepfall.Game;

/// <summary>A confirmation dialog above all others. Only the first answer counts.</summary>
public sealed class ZGameDialog : Component
{
    const int FirstOrder = 20000, Orders = 10001;

    /// <summary>Added to the canvas order, so that later dialogs lie above earlier ones.</summary>
    static int index;

    public CanvasGroup uiCanvasGroup = null!;
    public Button confirmBut = null!, cancelBut = null!, maskBtn = null!;
    public Label titleText = null!, confirmButText = null!, cancelButText = null!;
    public RichText contextText = null!;

    Action? _confirmAction, _cancelAction;
    bool closing;

    /// <param name="canMaskCancel">A click beside the dialog cancels.</param>
    /// <param name="canButCancel">Shows the cancel button.</param>
    public void Open(string message, Action? confirmAction = null, Action? cancelAction = null, bool canMaskCancel = true, bool canButCancel = false,
        string affirmStr = "确认", string cancelStr = "取消", string titleStr = "提示")
    {
        titleText.Text = titleStr;
        contextText.Text = message;
        confirmButText.Text = affirmStr;
        cancelButText.Text = cancelStr;
        (_confirmAction, _cancelAction) = (confirmAction, cancelAction);
        confirmBut.Clicked += OnClickAffirmBtn;
        cancelBut.Clicked += OnClickCancel;
        cancelBut.Object.Active = canButCancel;
        if (canMaskCancel) maskBtn.Clicked += OnClickCancel;
        // A message that only wants to be read goes with Esc, too.
        else if (!canButCancel && confirmAction is null) confirmBut.Object.Add(new BackKey());
        Get<Canvas>()!.Order = FirstOrder + index;
        index = (index + 1) % Orders;

        PlaySound("Panel_Open");
        uiCanvasGroup.FadeIn();
    }

    /// <summary>Lets a key confirm, and names it below the button.</summary>
    public void ConfirmBy(Key key)
    {
        var cap = Assets.Load<Template>("ui", "kit", "key-cap")!.Create(confirmBut.Object);
        cap.Rect.SetSize(58, 25);
        confirmBut.Object.Add(new HotKey { key = key, cap = cap.FindBelow<Label>() });
    }

    public void OnClickAffirmBtn() => Answer(_confirmAction);

    public void OnClickCancel() => Answer(_cancelAction);

    public void Close()
    {
        if (closing) return;
        closing = true;
        uiCanvasGroup.BlocksRaycasts = false;
        PlaySound("Panel_Close");
        uiCanvasGroup.FadeOut().WhenDone(Object.Destroy);
    }

    void Answer(Action? action)
    {
        if (closing) return;
        Close();
        action?.Invoke();
    }

    /// <summary>No sounds in the login scene.</summary>
    static void PlaySound(string name)
    {
        if (Scenes.Active != LoadingWidget.LoginScene) ZSoundTool.PlaySound(name);
    }
}
