namespace Keepfall.Game;

/// <summary>
/// Looks after the connections when the player comes back to the game. After some time away they may be dead without
/// anyone knowing; closing their transports makes the managers connect anew.
/// </summary>
public sealed class CheckConnect : Component
{
    static readonly TimeSpan longestAbsence = TimeSpan.FromSeconds(3);

    /// <summary>The device may have slept in between, which the engine's time doesn't count.</summary>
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
