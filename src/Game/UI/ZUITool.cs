namespace Keepfall.Game;

/// <summary>
/// The UI manager: it shows full screens on one canvas and above them dialogs, masks, toasts and tool-tips on another.
/// It is made once, before the first scene, and stays through all of them.
/// </summary>
public sealed partial class ZUITool : Component
{
    static ZUITool? _instance;

    /// <summary>Dialogs lie here, and everything else that floats above the screens.</summary>
    public Canvas SCanvas = null!;

    /// <summary>Full screens lie here.</summary>
    public Canvas ACanvas = null!;

    /// <summary>Shows both canvases, over whatever the scene's own cameras show.</summary>
    public Camera uiCamera = null!;

    /// <summary>The developers' console; hidden unless the configuration shows it.</summary>
    public SceneObject? console;

    /// <summary>What toasts are copies of.</summary>
    public BubbleTip message = null!;

    public static ZUITool? instance => _instance.Live();

    /// <summary>Each text that is shown for a moment, and for how many seconds.</summary>
    public event Action<string, float>? OnMessage;

    /// <summary>The text over a covered screen, or null.</summary>
    public string? StatusMask { get; private set; }

    /// <summary>Makes the manager with its canvases.</summary>
    public static ZUITool Create() => Assets.Load<Template>("ui", "manager", nameof(ZUITool)).Create().Get<ZUITool>()!;

    /// <summary>A template by its address. While a feature isn't built there is none: the log and the player are told.</summary>
    internal static Template? FindTemplate(string bundle, string folder, string name)
    {
        if (Assets.Load<Template>(bundle, folder, name, canNull: true) is { } template) return template;
        Log.Error($"there is no template {bundle}/{folder}/{name}");
        instance?.ShowMessage("该功能暂未开放");
        return null;
    }

    public void ShowMessage(string msg, bool canPlaySound = false, float duration = 1.5f, bool isChangeLayout = false)
    {
        OnMessage?.Invoke(msg, duration);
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

    public void OpenRealNameDialog(bool isGame) => Log.Info($"the real-name dialog is asked for (in a game: {isGame})");

    T AddDialog<T>() where T : Component, new() => new SceneObject(typeof(T).Name, new UiRect(), SCanvas.Object).Add<T>();

    protected override void OnWake()
    {
        _instance = this;
        Object.SurviveScenes();
    }
}
