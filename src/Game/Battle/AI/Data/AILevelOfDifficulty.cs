namespace Keepfall.Game;

/// <summary>A computer player's difficulty level and the delays that follow from it. Every read of a delay is a new draw, in seconds.</summary>
public sealed class AILevelOfDifficulty
{
    public const int MinLevel = 1, MaxLevel = 6;

    /// <summary>In place of a level: draws one that suits the local player's prestige.</summary>
    public const int ByPrestige = -1;

    static readonly (float IdleMin, float IdleMax, float HpRateForDodging)[] levels =
        [(3, 12, .08f), (3, 9, .06f), (3, 7, .04f), (3, 6, .03f), (2, 5, .02f), (0, 2, .01f)];

    /// <summary>All delays but the idle pause are 0.</summary>
    public bool openZeroDelay;

    readonly (float Min, float Max) activeDelay, responseDelay, check, idleDelay;
    readonly (int Min, int Max) idleMoveTimes;

    /// <param name="heroLevel">For the log only.</param>
    public AILevelOfDifficulty(int diffLevel, int? heroLevel = null)
    {
        Lv = diffLevel == ByPrestige ? GetDiffLevel() : Math.Clamp(diffLevel, MinLevel, MaxLevel);
        Log.Info($"AI难度等级 = {Lv}, 英雄等级 = {heroLevel}");
        activeDelay = ReadRange("active_attack_delay");
        responseDelay = ReadRange("response_delay");
        check = ReadRange("check_interval");
        var level = levels[Lv - 1];
        idleDelay = (level.IdleMin, level.IdleMax);
        HpRateForDodging = level.HpRateForDodging;
        idleMoveTimes = (Prestige < 200 ? 2 : 3, Prestige switch { < 200 => 4, < 600 => 6, < 900 => 7, < 1200 => 8, < 1500 => 9, < 2000 => 10, _ => 11 });
    }

    /// <summary>The local player's prestige.</summary>
    public static int Prestige => ZUserData.instance?.GetUserField(UserDataFieldType.当前威望) ?? 0;

    public int Lv { get; }

    /// <summary>Multiplies every delay.</summary>
    public float Rate { get; set; } = 1;

    /// <summary>The share of its health that the hero has to lose before it moves away.</summary>
    public float HpRateForDodging { get; set; }

    /// <summary>Delay before it responds to an opponent's skill.</summary>
    public float ResponseDelayTime => openZeroDelay ? 0 : Draw(responseDelay);

    /// <summary>Delay before it starts a sequence of its own.</summary>
    public float ActiveDelayTime => openZeroDelay ? 0 : Draw(activeDelay);

    /// <summary>Delay between two decisions whether to attack.</summary>
    public float Interval => openZeroDelay ? 0 : Draw(check);

    public float IdleDelayTime => Draw(idleDelay);

    public int IdleMoveTimes => Rng.Range(idleMoveTimes.Min, idleMoveTimes.Max);

    /// <summary>From 2 at the lowest level to 1 at the highest.</summary>
    public float GetWaitRateByLv() => 1 + .2f * (MaxLevel - Lv);

    /// <summary>The share of a slow projectile's flight that passes before the dodge.</summary>
    public float GetWaitSlowArrowRate() => Rng.Range(.1f, .25f) * GetWaitRateByLv();

    static int GetDiffLevel()
    {
        var (lowest, highest) = Prestige switch
        {
            < 800 => (1, 2),
            < 1400 => (2, 3),
            < 2000 => (2, 4),
            < 2300 => (2, 5),
            < 2600 => (3, 5),
            < 2800 => (3, 6),
            < 3000 => (4, 6),
            _ => (5, 6),
        };
        return Rng.Range(lowest, highest + 1);
    }

    float Draw((float Min, float Max) range) => Rng.Range(range.Min, range.Max) * Rate;

    (float, float) ReadRange(string column) =>
        ZMethodTool.Split(GamePara.aiLevelConfig.GetValueOrDefault(Lv).GetVal(column, ""), '|', 0f) is [var min, var max]
            ? (min, max)
            : throw new QelException($"ai_difficulty_level: level {Lv} needs \"{column}\" as \"min|max\"");
}
