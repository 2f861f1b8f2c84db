namespace Keepfall.Game;

/// <summary>
/// Closes the transports when the player returns to the window after a while, because the connections may have died unnoticed.
/// Their managers then reconnect.
/// </summary>
public sealed class CheckConnect : Component
{
    static readonly TimeSpan longestAbsence = TimeSpan.FromSeconds(3);

    /// <summary>Not the engine's time, which stands still while the device sleeps.</summary>
    public TimeProvider clock = TimeProvider.System;
    DateTimeOffset outTime;

    protected override void OnEnable() => App.FocusChanged += FocusChanged;

    protected override void OnDisable() => App.FocusChanged -= FocusChanged;

    void FocusChanged(bool back)
    {
        if (!back)
        {
            outTime = clock.GetUtcNow();
            return;
        }
        if (clock.GetUtcNow() - outTime > longestAbsence && VServer.current is { } hub)
        {
            if (!hub.manager.closed) hub.manager.Close2();
            if (!hub.fightServer.closed) hub.fightServer.Close2();
        }
        if (MainWidget.instance is not null) ZUserData.instance?.FlushUserInfo();
    }
}
