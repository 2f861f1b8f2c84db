using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// A hero alone against one of the raid's beasts, as with a partner who is a resident. It is won when he removes the health that a raid should.
/// </summary>
public sealed class RaidTrial : LevelTrial
{
    /// <summary>Seconds that a raid lasts.</summary>
    readonly float longest = GamePara.gameConfig.GetVal("normalFightTime", 0f);

    readonly float goal;
    NFFight? fight;

    /// <param name="boss">The beast's first row.</param>
    /// <param name="goal">Health to remove.</param>
    public RaidTrial(Duelist hero, int boss, float goal, int seed)
    {
        this.goal = goal;
        var setup = hero.Alone(GamePara.FIGHT_TYPE_DoubleCooperation_PVE);
        setup.baseData = new() { ["dcpve"] = new Hashtable { ["bossid"] = boss, ["castleid"] = 2, ["castlelevel"] = hero.Level } };
        NFFight.OnFightStart += () =>
        {
            fight = NFFight.current!;
            if (hero.Difficulty > 0) NFActionMount_DefaultRoleAI.TakeOver(fight.allRoles[0], hero.Difficulty);
        };
        // In the game it runs on the fight server.
        if (!LoadingConfig.RunsAlone(setup.type)) GamePara.FIGHT_SINGLE_TYPES.Add(setup.type);
        HeadlessFight.Load(setup, seed);
    }

    public override bool IsOver => fight is not null && (Seconds > longest || fight.allRoles[0].hp <= 0);

    public override bool IsWon => NFActionMount_00048Control.readHPHarm >= goal;

    public override float Seconds => fight is null ? 0 : QelFixedUpdateManager.time - fight.startShowOverTime;

    public override object? Details => new
    {
        Removed = MathF.Round(NFActionMount_00048Control.readHPHarm),
        Beaten = NFActionMount_00048Control.dieCount,
        StarsLost = fight?.allRoles[0].hpStar,
    };
}
