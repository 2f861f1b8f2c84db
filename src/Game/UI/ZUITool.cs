namespace Keepfall.Game;

/// <summary>The UI manager: what covers the screen and what tells the player something.</summary>
public sealed partial class ZUITool : Component
{
    static ZUITool? _instance;

    /// <summary>The developers' console; hidden unless the configuration shows it.</summary>
    public SceneObject? console;

    /// <summary>What toasts are copies of; without one they are only told to listeners.</summary>
    public BubbleTip? message;

    public static ZUITool? instance => _instance.Live();

    /// <summary>Dialogs and small screens lie under it.</summary>
    public SceneObject SCanvas => Object;

    /// <summary>The camera that shows the interface.</summary>
    public static Camera? uiCamera;

    /// <summary>Each text that is shown for a moment, and for how many seconds.</summary>
    public event Action<string, float>? OnMessage;

    /// <summary>The text over a covered screen, or null.</summary>
    public string? StatusMask { get; private set; }

    public void ShowMessage(string msg, bool canPlaySound = false, float duration = 1.5f, bool isChangeLayout = false)
    {
        OnMessage?.Invoke(msg, duration);
        if (message is null) return;
        if (canPlaySound) ZSoundTool.PlaySound("Btn_Error", ZSoundTool.SoundType.ui);
        BubbleManager.Instance.ShowMessage(msg, default, duration, isChangeLayout);
    }

    public void ShowStatusMask(string text) => StatusMask = text;

    public void HiddenStatusMask() => StatusMask = null;

    public ZGameDialog DialogOpen(string message, Action? callBack = null, Action? cancelCallBack = null, bool canCancel = true, bool cancelBtn = false, string affirmText = "确认", string cancelText = "取消")
    {
        var dialog = AddDialog<ZGameDialog>();
        dialog.Open(message, callBack, cancelCallBack, canCancel, cancelBtn, affirmText, cancelText);
        return dialog;
    }

    /// <summary>Opens a dialog with a title.</summary>
    public SecondRightDialog OpenSecondRightDialog(string topText, string mainText, Action? callBack = null, Action? cancle = null, bool showBtn = true)
    {
        var dialog = AddDialog<SecondRightDialog>();
        (dialog.Title, dialog.ShowsButtons) = (topText, showBtn);
        dialog.Open(mainText, callBack, cancle, canMaskCancel: true, canButCancel: showBtn, "确认", "取消");
        return dialog;
    }

    /// <summary>Closes every dialog but one.</summary>
    public void ClearSCanvas(SceneObject? keep = null)
    {
        foreach (var child in SCanvas.Children.ToArray())
            if (child != keep) child.Destroy();
    }

    public void OpenRealNameDialog(bool isGame) => Log.Info($"the real-name dialog is asked for (in a game: {isGame})");

    T AddDialog<T>() where T : Component, new() => new SceneObject(typeof(T).Name, SCanvas).Add<T>();

    protected override void OnWake()
    {
        _instance = this;
        if (Object.Parent is null) Object.SurviveScenes();
    }
}
