namespace Keepfall.Game;

/// <summary>A level of the castle challenge with a castle as strong as its monsters.</summary>
public sealed class CastleTrial : LevelTrial
{
    /// <summary>Seconds after which the player leaves an endless level.</summary>
    const float LongestRun = 800;

    readonly CastleBuilder? builder;
    readonly CastleCoreController? previous = CastleCoreController.Current;

    /// <param name="ahead">How many levels the castle is above the monsters.</param>
    /// <param name="extraPart">Another part that can be built, or 0.</param>
    public CastleTrial(int id, int seed, float effort, int ahead, int extraPart = 0)
    {
        var level = GamePara.castlecore_conf[id];
        Rng.Seed(seed);
        if (effort > 0) builder = new(level, effort);
        LoadingConfig.CastleCoreFight(
            id, [.. builder?.Deck ?? [], .. extraPart > 0 ? (int[])[extraPart] : []], Math.Max(1, level.GetVal("level", 1) + ahead), "");
    }

    public override bool IsOver => Mode is { IsOver: true };

    public override bool IsWon => Mode is { BackServant.hp: > 1 };

    public override float Seconds => Mode?.AllRunTime ?? 0;

    public override object? Details => Mode is { BackServant: { } core } mode
        ? new { Core = MathF.Round(core.hp / core.maxHp, 2), PartsLost = mode.castleKillCount, Beaten = mode.totalKillCount, builder?.Built }
        : null;

    /// <summary>Null until the level has begun.</summary>
    CastleCoreController? Mode => CastleCoreController.Current is { } current && current != previous ? current : null;

    public override void Think()
    {
        if (Mode is not { IsOver: false } mode) return;
        builder?.Think(mode);
        mode.endlessExit = mode.LevelType == CastleCoreController.Endless && mode.AllRunTime > LongestRun;
    }
}
