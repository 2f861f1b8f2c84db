using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall;

/// <summary>Shows what happened to the player's files, one dialog at a time, once the launch is through.</summary>
sealed class FolderNotices : Component
{
    bool showing;

    protected override void OnWake() => Object.SurviveScenes();

    protected override void OnFrame()
    {
        if (showing || LoginWidget.instance is null || VLaunch.instance is { iscomplete: 0 } || !PlayerFolder.Notices.TryDequeue(out var notice)) return;
        showing = true;
        ZUITool.instance?.DialogOpen(notice, () => showing = false, canCancel: false);
    }
}
