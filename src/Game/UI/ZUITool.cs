namespace Keepfall.Game;

/// <summary>
/// The UI manager: it shows full screens on one canvas and above them dialogs, masks, toasts and tool-tips on another.
/// It is created once, before the first scene, and survives scene changes.
/// </summary>
public sealed partial class ZUITool : Component
{
    static ZUITool? _instance;

    /// <summary>The canvas for dialogs and everything else above the screens.</summary>
    public Canvas SCanvas = null!;

    /// <summary>The canvas for full screens.</summary>
    public Canvas ACanvas = null!;

    /// <summary>Draws both canvases, on top of the scene's own cameras.</summary>
    public Camera uiCamera = null!;

    /// <summary>The developers' console; hidden unless the configuration shows it.</summary>
    public SceneObject? console;

    public static ZUITool? instance => _instance.Live();

    /// <summary>Makes the manager with its canvases.</summary>
    public static ZUITool Create() => Assets.Load<Template>("ui", "manager", nameof(ZUITool)).Create().Get<ZUITool>()!;

    /// <summary>Loads a template. If it is missing, logs a warning, shows a "not available" toast and returns null.</summary>
    internal static Template? FindTemplate(string bundle, string folder, string name)
    {
        if (Assets.Load<Template>(bundle, folder, name, canNull: true) is { } template) return template;
        Log.Warning($"there is no template {bundle}/{folder}/{name}");
        instance?.ShowMessage("该功能暂未开放");
        return null;
    }

    /// <summary>For a logout: closes dialogs and masks, stops all waits, and drops the rewards and jumps that were still to come.</summary>
    public void ForgetPlayer()
    {
        StopRoutines();
        EmptyDialogPool();
        ClearSCanvas();
        newAddPrize2.Clear();
        havePrizeTipTask = 0;
        oldWeiWang = oldMaxWeiWang = null;
        myOldBoxsInfo = null;
        ClearOldSkipWidget();
        CloseAllWaitingMask();
    }

    protected override void OnWake()
    {
        _instance = this;
        Object.SurviveScenes();
        SCanvas.Get<CheckChildrenHidden>()!.OnHiddenChildren += _CheckNovice;
    }
}
