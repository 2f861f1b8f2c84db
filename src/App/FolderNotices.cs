using System.Collections.Concurrent;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall;

/// <summary>Shows what happened to the player's files, one dialog at a time, at the login screen.</summary>
sealed class FolderNotices : Component
{
    bool showing;

    /// <summary>What the game's own server has to say at once, on any screen: phone codes.</summary>
    public static ConcurrentQueue<string> Urgent { get; } = [];

    protected override void OnWake() => Object.SurviveScenes();

    protected override void OnFrame()
    {
        if (Urgent.TryDequeue(out var message)) ZUITool.instance?.DialogOpen(message, canCancel: false);
        if (showing || LoginWidget.instance is null || !PlayerFolder.Notices.TryDequeue(out var notice)) return;
        showing = true;
        ZUITool.instance?.DialogOpen(notice, () => showing = false, canCancel: false);
    }
}
