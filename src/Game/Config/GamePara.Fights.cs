using System.Globalization;

namespace Keepfall.Game;

/// <summary>Settings and parameters of fights.</summary>
public static partial class GamePara
{
    public const float FIGHT_2V2_SizeRate = 1.2f;
    public const float FIGHT_2V2_EnergyTimeRate = 1.5f;

    /// <summary>Length of the aim line.</summary>
    public const float assistLength = 15;

    public const float gravity = 1.6f;

    // Set by the fight setup, the screens and the tests.
    public static bool SHOW_RANGE = true;
    public static bool NoBallisticShoot;
    public static bool CREATE_ENERGYBOX = true;
    public static bool CREATE_RUBIES;
    public static bool CREATE_DEADBALL;
    public static int FIGHTTIME_SHOWTYPE;
    public static float DEFAULT_POWER_RECOVER_SPEED_RATE = 1;
    public static float DEFAULT_ARGER_RECOVER_SPEED_RATE = 1;
    [Parameter("pve_huifu")] public static float pveAngerRate;

    /// <summary>Radius around the pointer in which the aim locks on to an enemy.</summary>
    [Parameter("autolockrange", Default = 1f)] public static float autolockRange = 0.1f;

    /// <summary>Anger that an ultimate takes.</summary>
    [Parameter("needAnger", Default = 100f)] public static float needAnger = 100;

    /// <summary>Anger for each point of energy that a skill costs.</summary>
    public static float AngerRate => NFFight.IsPve ? pveAngerRate : DEFAULT_ARGER_RECOVER_SPEED_RATE;

    /// <summary>The highest level that counts for skills and units when players fight each other.</summary>
    [Parameter("pvp_lv_limit", Default = NFLvUpInfo.MAX_LEVEL)] public static int pvpLvLimit = NFLvUpInfo.MAX_LEVEL;

    [Parameter("energyAddSpeed2", Keeps = true)] public static float energyAddSpeed2 = 2;

    /// <summary>Seconds into a fight after which energy returns twice as fast.</summary>
    [Parameter("energyAddSpeed2Time", Keeps = true)] public static float energyAddSpeed2Time = 120;

    /// <summary>The same for an exploration: -1 until it is read, 0 for never.</summary>
    public static float pveEnergyAddSpeed2Time = -1;

    /// <summary>Seconds of overtime.</summary>
    [Parameter("addFightTime", Keeps = true)] public static float addFightTime = 60;

    /// <summary>Least seconds between two damage numbers over a unit.</summary>
    [Parameter("minDiffHpRate", Keeps = true)] public static float minDiffHpRate;

    /// <summary>Shares of its hit points that a hero must lose in a short time to play the light and the heavy hurt animation.</summary>
    [Parameter("harmAnim1", Default = 0.02f)] public static float harmAnim1 = 0.02f;
    [Parameter("harmAnim2", Default = 0.3f)] public static float harmAnim2 = 0.3f;

    /// <summary>How far crowded damage numbers move aside. Its sign changes with every number.</summary>
    [Parameter("hpshowoffset")] public static float hpShow_offset;

    /// <summary>Factor on a hero's speed in the air.</summary>
    [Parameter("jumpSpeedX", Keeps = true)] public static float jumpSpeedX;
    [Parameter("windmaxaffecttime")] public static float windMaxAffectTime = 1;

    /// <summary>Least seconds between two plays of the same sound.</summary>
    [Parameter("soundPlayGap", Keeps = true)] public static float soundPlayGap = 0.1f;

    // Merging turns the skill of a button into another of the hero's: points gained a second, merges allowed in a fight, and points for one merge.
    [Parameter("margePointSpeed", Keeps = true)] public static float margePointSpeed = 3;
    [Parameter("canMargeCount", Default = 3)] public static int canMargeCount = 3;
    public static int fissionEnergy = 85;

    /// <summary>The share of damage and of speed that remains at least, however many reductions there are.</summary>
    public static float AnyLimit = 0.3f;
    public static float MinSpeedRate = 0.3f;

    /// <summary>By a tag of the unit that is hit: a tag of the attacker, and the factor on its damage.</summary>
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
