using System.Diagnostics;

namespace Keepfall.Game;

/// <summary>A level of the exploration that the computer plays. The constructor starts the loading.</summary>
public sealed class LevelFight : LevelTrial
{
    /// <summary>Seconds of play after which a fight counts as hanging.</summary>
    const double Longest = 400;

    readonly Stopwatch watch = Stopwatch.StartNew();
    readonly double started = Time.ExactUnscaled;
    readonly int difficulty;
    NFFight? fight;

    public LevelFight(Duelist hero, int level, int seed)
    {
        difficulty = hero.Difficulty;
        NFFight.OnFightStart += Begin;
        NewPveManager.monsterId = "";
        HeadlessFight.Load(LoadingConfig.MonsterLevel(hero.Alone(GamePara.FIGHT_TYPE_SIMPLE_PVE), $"{level}", NewPveManager.GetPveData($"{level}")!), seed);
    }

    /// <summary>Seconds since the monsters' world has opened.</summary>
    public override float Seconds => fight is { isStartShowOver: true } ? NewPveManager.pveWorld?.recordRunTime ?? 0 : 0;

    /// <summary>Null until the fight has ended.</summary>
    public Outcome? Result { get; private set; }

    public override bool IsOver => Result is not null || Time.ExactUnscaled - started > Longest;

    public override bool IsWon => Result is { Won: true };

    void Begin()
    {
        fight = NFFight.current!;
        NFActionMount_DefaultRoleAI.TakeOver(fight.allRoles[0], difficulty);
        fight.StartRoutine(AwaitEnd());
    }

    System.Collections.IEnumerator AwaitEnd()
    {
        while (!fight!.fightEnd) yield return null;
        Result = new(fight.Result.GetVal("isWin", 0) == 1, QelFixedUpdateManager.time - fight.startShowOverTime, watch.Elapsed.TotalSeconds);
    }

    /// <param name="Seconds">Of fight time, without the entrance show.</param>
    /// <param name="RealSeconds">The time that the computation took, with the loading.</param>
    public sealed record Outcome(bool Won, float Seconds, double RealSeconds);
}
