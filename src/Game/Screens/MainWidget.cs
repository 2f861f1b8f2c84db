namespace Keepfall.Game;

/// <summary>The home screen.</summary>
public sealed class MainWidget : ZWidget<MainWidget>
{
    /// <summary>Opens the live fights.</summary>
    public SceneObject? btn_openLive;

    /// <summary>The badge on <see cref="btn_openLive"/>.</summary>
    public SceneObject? img_isShowTVRedTip;

    public NewPveTask? task;

    /// <summary>What the screen shows by itself when it opens is over.</summary>
    [RunTime] public bool isStartShowEnd = true;
}
