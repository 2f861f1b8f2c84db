using System.Globalization;

namespace Keepfall.Game;

/// <summary>The numbers of a fight.</summary>
public static partial class GamePara
{
    public const float FIGHT_2V2_SizeRate = 1.2f;
    public const float FIGHT_2V2_EnergyTimeRate = 1.5f;

    /// <summary>How far the aim line reaches.</summary>
    public const float assistLength = 15;

    public const float gravity = 1.6f;

    // Switches that the fight setup, the tests and the screens turn.
    public static bool SHOW_RANGE = true;
    public static bool NoBallisticShoot;
    public static bool CREATE_ENERGYBOX = true;
    public static bool CREATE_RUBIES;
    public static bool CREATE_DEADBALL;
    public static int FIGHTTIME_SHOWTYPE;
    public static float DEFAULT_POWER_RECOVER_SPEED_RATE = 1;
    public static float DEFAULT_ARGER_RECOVER_SPEED_RATE = 1;

    [Parameter("autolockrange", Default = 1f)] public static float autolockRange = 0.1f;

    /// <summary>Anger that an ultimate takes.</summary>
    [Parameter("needAnger", Default = 100f)] public static float needAnger = 100;

    /// <summary>Higher levels of skills and units count no more when players fight each other.</summary>
    [Parameter("pvp_lv_limit", Default = NFLvUpInfo.MAX_LEVEL)] public static int pvpLvLimit = NFLvUpInfo.MAX_LEVEL;

    /// <summary>How many times as fast energy comes back near the end, and for how many seconds.</summary>
    [Parameter("energyAddSpeed2", Keeps = true)] public static float energyAddSpeed2 = 2;
    [Parameter("energyAddSpeed2Time", Keeps = true)] public static float energyAddSpeed2Time = 120;
    public static float pveEnergyAddSpeed2Time = -1;

    /// <summary>Extra seconds of a fight that is undecided.</summary>
    [Parameter("addFightTime", Keeps = true)] public static float addFightTime = 60;

    /// <summary>A smaller difference of the castles' hit points is a draw.</summary>
    [Parameter("minDiffHpRate", Keeps = true)] public static float minDiffHpRate;

    /// <summary>Seconds of the two steps in which a health bar follows harm.</summary>
    [Parameter("harmAnim1", Default = 0.02f)] public static float harmAnim1 = 0.02f;
    [Parameter("harmAnim2", Default = 0.3f)] public static float harmAnim2 = 0.3f;
    [Parameter("hpshowoffset")] public static float hpShow_offset;

    [Parameter("jumpSpeedX", Keeps = true)] public static float jumpSpeedX;
    [Parameter("windmaxaffecttime")] public static float windMaxAffectTime = 1;

    /// <summary>Least seconds between two plays of the same sound.</summary>
    [Parameter("soundPlayGap", Keeps = true)] public static float soundPlayGap = 0.1f;

    // Splitting a skill into two others.
    [Parameter("margePointSpeed", Keeps = true)] public static float margePointSpeed = 3;
    [Parameter("canMargeCount", Default = 3)] public static int canMargeCount = 3;
    public static int fissionEnergy = 85;

    /// <summary>The least part of harm and of speed that all reductions together leave.</summary>
    public static float AnyLimit = 0.3f;
    public static float MinSpeedRate = 0.3f;

    /// <summary>By what is hit: what hits it, and the part of its harm that counts.</summary>
    public static Dictionary<string, (string From, float Rate)> endHarmRateDic = [];

    /// <summary>Reads entries such as 投掷物->护盾,0.5; others are skipped.</summary>
    static void ReadEndHarmRates(Parameter parameter)
    {
        foreach (var entry in parameter.Text?.Split('|') ?? [])
        {
            if (entry.Split(',') is [var names, var rate, ..] && names.Split("->", StringSplitOptions.RemoveEmptyEntries) is [var from, var to])
                endHarmRateDic[to] = (from, float.Parse(rate, CultureInfo.InvariantCulture));
        }
    }
}
