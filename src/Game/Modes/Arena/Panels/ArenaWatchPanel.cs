namespace Keepfall.Game;

/// <summary>Shows the fight in the arena from either side.</summary>
public sealed class ArenaWatchPanel : ArenaObjElement_CheckUpdate
{
    public Button leftWatchButton = null!, rightWatchButton = null!;

    protected override void OnWake()
    {
        base.OnWake();
        leftWatchButton.Clicked += () => arenaMatchWidget.Watch(1);
        rightWatchButton.Clicked += () => arenaMatchWidget.Watch(2);
    }
}
