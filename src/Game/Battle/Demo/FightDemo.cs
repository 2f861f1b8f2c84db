namespace Keepfall.Game;

/// <summary>Plays a fight without rules, to look at: the player's hero obeys the keys, the other one acts by himself.</summary>
public sealed class FightDemo : Component
{
    protected override void OnWake()
    {
        if (ZUserData.instance?.userInfo is null) SamplePlayer.Enter();
    }

    protected override void OnStart()
    {
        NFCamera.current!.MyStart(false);
        QelFixedUpdateManager.current!.MyStart();
    }
}
