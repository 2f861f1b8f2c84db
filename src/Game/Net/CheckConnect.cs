namespace Keepfall.Game;

/// <summary>
/// Closes the transports when the player returns to a game that has stood still, as while the computer slept, because the connections may have
/// died unnoticed. Their managers then reconnect. A window that merely lost the focus keeps its connections.
/// </summary>
public sealed class CheckConnect : Component
{
    static readonly TimeSpan longestPause = TimeSpan.FromSeconds(3);

    /// <summary>Not the engine's time, which stands still while the device sleeps.</summary>
    public TimeProvider clock = TimeProvider.System;

    /// <summary>When the game last ran.</summary>
    DateTimeOffset outTime;
    bool stoodStill;

    protected override void OnEnable() => App.FocusChanged += FocusChanged;

    protected override void OnDisable() => App.FocusChanged -= FocusChanged;

    protected override void OnFrame()
    {
        Look();
        if (App.HasFocus) stoodStill = false;
    }

    void Look()
    {
        var now = clock.GetUtcNow();
        stoodStill |= now - outTime > longestPause;
        outTime = now;
    }

    void FocusChanged(bool back)
    {
        Look();
        if (!back || VServer.current is not { } hub) return;
        if (stoodStill && !hub.manager.closed) hub.manager.Close2();
        if (stoodStill && !hub.fightServer.closed) hub.fightServer.Close2();
        if (MainWidget.instance is not null && !hub.manager.closed) ZUserData.instance?.FlushUserInfo();
    }
}
