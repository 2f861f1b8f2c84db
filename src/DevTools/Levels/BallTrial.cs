/*
 * Loads a ball game without its entrance show and makes the rival shoot each time Think finds a
 * shot due.
 */
namespace Keepfall.Game;

/// <summary>A ball game against an opponent who stands still and shoots at the hero.</summary>
public sealed class BallTrial : LevelTrial
{
    const float ShotInterval = 2;

    NFFight? fight;
    float nextShot;

    public BallTrial(Duelist hero, int seed)
    {
        HeadlessFight.Prepare();
        NFFight.OnFightStart += () => fight = NFFight.current;
        HeadlessFight.Load(Duelist.Setup(hero, new Duelist(100008), GamePara.FIGHT_TYPE_DEADBALL), seed, show: false);
    }

    public override bool IsOver => fight is { fightEnd: true };

    /// <summary>
    /// There is no winning here: the trial just lasts until the fight ends.
    /// </summary>
    public override bool IsWon => false;

    public override float Seconds => fight is { isStartShowOver: true } ? QelFixedUpdateManager.time - fight.startShowOverTime : 0;

    public override void Think()
    {
        // The first shot is due at 0. One at 3.1 seconds puts the next at 5.1; without a target
        // nextShot stays, so the shot remains due.
        if (Seconds < nextShot || fight is not { fightEnd: false, allRoles: [{ heart: { } target }, var rival] }) return;
        nextShot = Seconds + ShotInterval;
        ParadeScene.Spar(rival, rival.attackInfo, target.Position.XY());
    }
}
