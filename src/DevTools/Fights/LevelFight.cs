using System.Diagnostics;

namespace Keepfall.Game;

/// <summary>A fight against monsters that the computer plays. The constructor starts the loading.</summary>
public sealed class LevelFight : LevelTrial
{
    /// <summary>Seconds of play after which a fight counts as hanging.</summary>
    const double Longest = 400;

    readonly Stopwatch watch = Stopwatch.StartNew();
    readonly double started = Time.ExactUnscaled;
    readonly int difficulty;
    NFFight? fight;
    TSWorld? world;

    /// <param name="difficulty">How well the computer plays.</param>
    public LevelFight(FightDataStruct setup, int difficulty, int seed)
    {
        this.difficulty = difficulty;
        NFFight.OnFightStart += Begin;
        HeadlessFight.Load(setup, seed);
    }

    /// <summary>Seconds since the monsters' world has opened.</summary>
    public override float Seconds => world?.recordRunTime ?? 0;

    /// <summary>A level of the exploration.</summary>
    public static LevelFight Of(Duelist hero, int level, int seed)
    {
        NewPveManager.monsterId = "";
        var setup = LoadingConfig.MonsterLevel(hero.Alone(GamePara.FIGHT_TYPE_SIMPLE_PVE), $"{level}", NewPveManager.GetPveData($"{level}")!);
        return new(setup, hero.Difficulty, seed);
    }

    /// <summary>A difficulty of the coin challenge.</summary>
    public static LevelFight Of(Duelist hero, CoinChallengeWidget.CoinChallengeDiffculty difficulty, int seed) =>
        new(CoinChallengeWorld.Choose(difficulty, hero.Alone(GamePara.fightTypeCoinChallenge)), hero.Difficulty, seed);

    /// <summary>Null until the fight has ended.</summary>
    public Outcome? Result { get; private set; }

    public override bool IsOver => Result is not null || Time.ExactUnscaled - started > Longest;

    public override bool IsWon => Result is { Won: true };

    public override object? Details => world is CoinChallengeWorld coins ? new { Percent = coins.GetCurrentHarmRate() } : null;

    public override void Think()
    {
        world ??= fight is { isStartShowOver: true } ? TSWorld.current : null;
        // The fight waits until its special monster has been seen.
        NewMasterDialog.current?.maskBut.Click();
    }

    void Begin()
    {
        fight = NFFight.current!;
        if (difficulty > 0) NFActionMount_DefaultRoleAI.TakeOver(fight.allRoles[0], difficulty);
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
