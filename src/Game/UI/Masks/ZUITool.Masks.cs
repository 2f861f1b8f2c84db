namespace Keepfall.Game;

/// <summary>Full-screen masks and transitions.</summary>
public sealed partial class ZUITool
{
    /// <summary>The tag of what lies among the dialogs without being one, such as toasts.</summary>
    public const string Unnoticed = "IgnoreSCanvasActive";

    StatusMask? statusMaskGo;
    CloudMask? cloudMask;

    /// <summary>Covers the screen and shows the text; an empty one shows none.</summary>
    public void ShowStatusMask(string msg)
    {
        statusMaskGo = statusMaskGo.Live() ?? Open<StatusMask>();
        if (statusMaskGo is not { } mask) return;
        mask.Load(msg);
        Cover(mask.Object);
    }

    public void HiddenStatusMask()
    {
        if (statusMaskGo.Live() is { } mask) mask.Object.Active = false;
    }

    /// <summary>Covers the screen with a bar that fills over <paramref name="duration"/> seconds.</summary>
    public void OpenBuildingMask(float duration) => Open<BuildingMask>()?.Open(duration);

    /// <summary>Covers the screen until its caller closes it. It lies with the guides, since dialogs go with their scene.</summary>
    public NoviceUI? OpenBlackMsgMask() => FindTemplate("ui", "novice", nameof(NoviceUI))?.Create(Novice.instance?.Object ?? SCanvas.Object).Get<NoviceUI>();

    public void OpenCloudMask() => Clouds()?.Open();

    public void NoMoveOpenCloudMask() => Clouds()?.NoMoveOpen();

    /// <summary>Opens the clouds again; false if there are none.</summary>
    public bool CloseCloudMask()
    {
        cloudMask.Live()?.Close();
        return cloudMask.IsLive();
    }

    /// <summary>True if no dialog is active; objects tagged <see cref="Unnoticed"/> don't count.</summary>
    public bool IsAllSCanvasHidden()
    {
        foreach (var child in SCanvas.Object.Children)
            if (child.Active && child.Tag != Unnoticed) return false;
        return true;
    }

    /// <summary>Resumes the tutorial once nothing is open over the home screen.</summary>
    void _CheckNovice()
    {
        if (IsAllSCanvasHidden() && MainWidget.instance is { isStartShowEnd: true } && Novice.JudgeNoviceIsNotRunning()) Novice.StartNovice(-1);
    }

    /// <summary>Shows a mask above the open dialogs. Those that open while it shows lie above it, so that they can be answered.</summary>
    static void Cover(SceneObject mask)
    {
        if (!mask.Active) mask.MoveLast();
        mask.Active = true;
    }

    CloudMask? Clouds() => cloudMask = cloudMask.Live() ?? Open<CloudMask>();
}
