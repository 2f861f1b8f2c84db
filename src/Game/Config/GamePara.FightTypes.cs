/*
 * Names the kinds of fights as text and answers questions that depend on the kind, such as whether
 * energy boxes appear. HasEnergyBox combines the kind with the global switch CREATE_ENERGYBOX, so
 * both must allow the boxes. The training state is static and lasts beyond a single fight, whereas
 * widgetEntranceType is worked out from ZWidgetBase.openedFor at each read.
 */
namespace Keepfall.Game;

public static partial class GamePara
{
    /// <summary>
    /// The texts follow no common pattern and can differ from the constant's name:
    /// FIGHT_TYPE_ARENA_WAR is "leitai". Comparisons are case-sensitive, so use the constants and
    /// not typed text.
    /// </summary>
    public const string FIGHT_TYPE_Test = "fight_test";
    public const string FIGHT_TYPE_SINGLE = "1Single";
    public const string FIGHT_TYPE_FPVSFP = "FpvFp";
    public const string FIGHT_TYPE_1V1 = "1v1";
    public const string FIGHT_TYPE_2V2 = "2v2";
    public const string FIGHT_TYPE_GPVSFP = "guild_apply";
    public const string FIGHT_TYPE_TUTORIAL = "1Tutorial";
    public const string FIGHT_TYPE_TESTING = "Testing";
    public const string FIGHT_TYPE_DEADBALL = "deadball";
    public const string FIGHT_TYPE_TROPHY = "trophy";
    public const string FIGHT_TYPE_SPECIAL_1V1 = "npc";
    public const string FIGHT_TYPE_NOVICE_FIRST = "Novice_First";
    public const string FIGHT_TYPE_CASTLE_GUIDE = "Castle_Guide";
    public const string FIGHT_TYPE_JUEXING_GUIDE = "Juexing_Guide";
    /// <summary>
    /// Has no energy boxes, yet isn't among FIGHT_SINGLE_TYPES; the two rules are independent, so a
    /// new kind needs a decision on each.
    /// </summary>
    public const string FIGHT_TYPE_CASTLE_CORE = "Castle_Core";
    public const string FIGHT_TYPE_UnionWar = "UnionWar";
    public const string FIGHT_TYPE_ARENA_WAR = "leitai";
    public const string FIGHT_TYPE_DoubleCooperation_PVE = "boss";
    public const string FIGHT_TYPE_THREE = "three";
    public const string FIGHT_TYPE_BIGMAP_CASTLE = "BigMap_Castle";
    public const string FIGHT_TYPE_BIGMAP_MONSTER = "BigMap_Monster";
    /// <summary>
    /// Both in FIGHT_SINGLE_TYPES and without energy boxes, unlike the coin challenge, which only
    /// lacks the boxes.
    /// </summary>
    public const string FIGHT_TYPE_SIMPLE_PVE = "simple_pve";
    public const string fightTypeCoinChallenge = "CoinChallenge";

    /// <summary>Fights that run on the client alone while <see cref="LoadingConfig.standalone"/> is set.</summary>
    public static List<string> FIGHT_SINGLE_TYPES =
    [
        FIGHT_TYPE_Test, FIGHT_TYPE_SINGLE, FIGHT_TYPE_TESTING, FIGHT_TYPE_TUTORIAL, FIGHT_TYPE_NOVICE_FIRST,
        FIGHT_TYPE_UnionWar, FIGHT_TYPE_BIGMAP_CASTLE, FIGHT_TYPE_BIGMAP_MONSTER, FIGHT_TYPE_SIMPLE_PVE,
    ];

    /// <summary>Fights against monsters have none.</summary>
    public static bool HasEnergyBox(string type) => CREATE_ENERGYBOX && type is not (FIGHT_TYPE_SIMPLE_PVE or fightTypeCoinChallenge or FIGHT_TYPE_CASTLE_CORE);

    /// <summary>What a training fight trains.</summary>
    public enum ExerciseBattleType
    {
        /// <summary>
        /// Has the value 0, which makes it the default; a member placed before it would take over
        /// that role.
        /// </summary>
        正常训练,
        技能训练,
        组件训练,
    }

    /// <summary>
    /// Starts as 正常训练 and keeps its last value until it is set again.
    /// </summary>
    public static ExerciseBattleType currentExerciseBattleType;

    /// <summary>What <see cref="ZWidgetBase.openedFor"/> was when the training fight began.</summary>
    internal static string? exerciseOpenedFor;

    /// <summary>Whose heroes, skills and castle the screens work with now.</summary>
    public static WidgetEntranceType widgetEntranceType =>
        ZWidgetBase.openedFor == nameof(JBSWidget) ? WidgetEntranceType.锦标赛 : WidgetEntranceType.正常界面;
}
