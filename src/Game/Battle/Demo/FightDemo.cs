namespace Keepfall.Game;

/// <summary>Plays a fight without rules, to look at: the player's hero obeys the keys, the other one acts by himself.</summary>
public sealed class FightDemo : Component
{
    protected override void OnWake() => OwnTables.Load();

    protected override void OnStart()
    {
        NFCamera.current!.MyStart(false);
        QelFixedUpdateManager.current!.MyStart();
    }
}
