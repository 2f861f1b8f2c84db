/*
 * Keeps the data of exploration and its side modes, and reshapes raw rows into what the game looks
 * up. ReadMonsterAttacks and ReadExplorationLevels take tables straight from the loaded file, the
 * first to build typed objects and the second to hand rows to NewPveManager. SplitSpecialFinds,
 * IndexRaidBosses and ReadExplorationLevels also use table fields of this class, so those must be
 * filled first. ReadHookTime derives the hourly count of idle rewards from their interval.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Exploration, idle rewards, treasure hunts and the raid boss.</summary>
public static partial class GamePara
{
    // The maps, their stages and prizes.
    [Table("pve_map_info", "map_id")] public static Dictionary<string, Hashtable> pveMapInfo;
    [Table("pve_map_name")] public static Dictionary<string, Hashtable> pve_map_name;
    [Table("pve_map_prize")] public static Dictionary<int, Hashtable> pve_map_prize;
    [Table("pve_star_prize")] public static Dictionary<int, Hashtable> pve_star_prize;
    [Table("pve_stone_info")] public static Dictionary<string, Hashtable> pve_stone_info;
    /// <summary>
    /// By id of pve_stone_info, the parts of its comma-separated columns; both dictionaries stay
    /// empty until SplitSpecialFinds has run.
    /// </summary>
    public static Dictionary<string, string[]> special_box = [];
    public static Dictionary<string, string[]> special_monster = [];
    [Table("dialogue")] public static Dictionary<int, Hashtable> dialogue;
    [Table("polt")] public static Dictionary<int, Hashtable> pveStoryConfig;

    // Their fights.
    [Table("pve_guanka_conf")] public static Dictionary<int, Hashtable> pve_guanka_conf;
    [Table("pve_tiaojian")] public static Dictionary<int, Hashtable> pveCondition;
    [Table("pve_monster_nefsrvent")] public static Dictionary<int, Hashtable> pveMonster;
    [Table("pve_fly_trail")] public static Dictionary<int, Hashtable> pveFlyTrail;
    /// <summary>
    /// This and the next three hold objects that ReadMonsterAttacks builds from rows, by the row's
    /// id. It replaces each dictionary as a whole, so a reference kept from before a new read still
    /// shows the old data.
    /// </summary>
    public static Dictionary<int, BuffBaseData> pveBuffConfig = [];
    public static Dictionary<int, SelectEnemyComponent.DetectionTargetPriority> pveSelectEnemyCondition = [];
    public static Dictionary<int, AttackTrail> pveAttackTrail = [];
    public static Dictionary<int, FushuItem> fushuItem = [];
    [Parameter("pve_speed_xishu")] public static float pveSelfSpeedRate;

    [Parameter("pve_tili")] public static int maxPVEStamina;

    /// <summary>Less stamina than this is shown as scarce.</summary>
    [Parameter("tili_xiaxian")] public static int lessPVEStaminaChangeColor;

    // Idle rewards: the most seconds that count, the seconds between two rewards, and the rewards of an hour.
    [Parameter("pve_guaji_max")] public static int onHookUpRewardSecondMax;
    /// <summary>
    /// Set together with the hourly count by ReadHookTime. Changing one alone would make them
    /// disagree.
    /// </summary>
    public static int onHookUpRewardSecond;
    public static int onHookOnceHoursUpRewardCount;
    public static int[] _mainWidgetShowOnHookRewardIds = [ItemId.Coin, ItemId.HeroExperience];

    /// <summary>Seconds without a touch until the idle show begins for the first time.</summary>
    [Parameter("zidongcaiji_shijian")] public static int fristInOnHookSecond;

    // Treasure hunts: the kinds, the cost of a draw, and the factor on the cost of ten draws at once.
    [Table("jiangchi_conf")] public static List<Hashtable>? _collectConfig;
    [Parameter("choujiang_type")] public static int[] collectTypes;
    [Parameter("choujiang_xiaohao_pve")] public static Dictionary<int, int> _collectCostDic = [];
    [Parameter("lianxu_choujiang")] public static float collectTenDiscount;
    public static Dictionary<int, int> _collectTicketToolId = [];

    // The boss that two players fight together.
    [Table("doublecooperationpve_boss_conf")] public static Dictionary<int, Hashtable> doubleCooperationPVEBossConfHts;
    /// <summary>
    /// The rows of doubleCooperationPVEBossConfHts by boss and level instead of by row id; null
    /// until IndexRaidBosses has run.
    /// </summary>
    public static Dictionary<string, Hashtable> doubleCooperationPVE_boss_conf;
    [Table("doublecooperationpve_castle_conf")] public static Dictionary<int, Hashtable> doubleCooperationPVE_castle_conf;
    [Table("doublecooperationpve_boss_skill", "set_id")] public static Dictionary<int, Hashtable> doubleCooperationPVE_skill;
    [Table("boss_rank_prize")] public static Dictionary<int, Hashtable> doubleBossRankAward;
    public static List<(DateTime Start, DateTime End)> pve_boss_openTimes = [];

    /// <summary>The most boxes that a fight against it drops.</summary>
    [Parameter("boss_box_maxcount")] public static int boss_box_max_count = 12;

    static void ReadHookTime(Parameter parameter)
    {
        // The division drops the remainder: 600 seconds give 6 rewards an hour, 700 give 5, and
        // more than 3600 give 0. The test for an interval above 0 avoids a division by zero and
        // makes the count 0 in that case.
        onHookUpRewardSecond = parameter.Number<int>();
        onHookOnceHoursUpRewardCount = onHookUpRewardSecond > 0 ? 3600 / onHookUpRewardSecond : 0;
    }

    /// <summary>
    /// Takes the whole config file, because these four tables have no field for their raw rows;
    /// only the converted objects are kept.
    /// </summary>
    static void ReadMonsterAttacks(Hashtable file)
    {
        pveBuffConfig = Read("pve_buff", static row => new BuffBaseData(row));
        pveAttackTrail = Read("pve_attack_trail", static row => new AttackTrail(row));
        fushuItem = Read("pve_fushu_item", static row => new FushuItem(row));
        // "type" is cast to the enum without a check that it names a member; "value" is a
        // comma-separated list, so "3,1" becomes the numbers 3 and 1.
        pveSelectEnemyCondition = Read("pve_attack_level", static row => new SelectEnemyComponent.DetectionTargetPriority(
            (DetectionPriorityType)row.GetVal("type", 0), ZMethodTool.Split(row.GetVal("value", ""), ',', 0)));

        // Indexes the raw table by "id" and converts every row at once, so a row that its
        // constructor rejects stops the whole read here and not later in a fight.
        Dictionary<int, T> Read<T>(string table, Func<Hashtable, T> read) =>
            HashtableTool.ToDict2<int, Hashtable>(file[table], "id").ToDictionary(static row => row.Key, row => read(row.Value));
    }

    /// <summary>
    /// Only pve_guanka_conf comes from a field, so it must be filled before this call. The castles
    /// and heroes of the enemy are indexed here and passed on without being kept in this class.
    /// </summary>
    static void ReadExplorationLevels(Hashtable file) => NewPveManager.SetPveDicData(
        pve_guanka_conf,
        HashtableTool.ToDict2<int, Hashtable>(file["enemy_castle"], "id"),
        HashtableTool.ToDict2<int, Hashtable>(file["enemy_hero_id"], "id"));

    static void SplitSpecialFinds()
    {
        // Writes both dictionaries for every row, so an id of pve_stone_info can be looked up in
        // either, even when its column is missing. Entries are overwritten by id, not cleared
        // first.
        foreach (var (id, row) in pve_stone_info)
        {
            special_box[id] = ZMethodTool.Split(row.GetVal("special_box", ""), ',', "");
            special_monster[id] = ZMethodTool.Split(row.GetVal("special_monster", ""), ',', "");
        }
    }

    static void IndexRaidBosses()
    {
        // Boss 3 at level 2 gets the key "3_2", and a row without a level gets "3_0". Lookups must
        // build the key the same way. If two rows share boss and level, the later one in the loop
        // replaces the earlier.
        doubleCooperationPVE_boss_conf = [];
        foreach (var row in doubleCooperationPVEBossConfHts.Values) doubleCooperationPVE_boss_conf[$"{row["bossid"]}_{row.GetVal("level", 0)}"] = row;
    }
}
