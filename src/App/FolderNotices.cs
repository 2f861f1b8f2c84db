using System.Collections.Concurrent;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall;

/// <summary>Shows notices about the player's files, such as a restored backup, one dialog at a time at the login screen.</summary>
sealed class FolderNotices : Component
{
    bool showing;

    /// <summary>Phone codes from the game's own server, which are shown at once on any screen.</summary>
    public static ConcurrentQueue<string> Urgent { get; } = [];

    protected override void OnWake() => Object.SurviveScenes();

    protected override void OnFrame()
    {
        if (Urgent.TryDequeue(out var message)) ZUITool.instance?.DialogOpen(message, canCancel: false);
        if (showing || Question.IsOpen || LoginWidget.instance is null || !PlayerFolder.Notices.TryDequeue(out var notice)) return;
        showing = true;
        // A server's own dialog could tell it what the notice says, such as where else the player goes.
        if (Web.Only is not null) Question.Tell(notice, () => showing = false);
        else ZUITool.instance?.DialogOpen(notice, () => showing = false, canCancel: false);
    }
}
