using System.Collections;

namespace Keepfall.Game;

/// <summary>The large world map.</summary>
public static partial class GamePara
{
    // The raw tables: the cells, what stands on each cell, and the castles, chests and monsters that can stand there.
    [Table("bigmap_plan")] public static Dictionary<int, Hashtable> bigmap_PlanHts;
    [Table("bigmap_goods")] public static Dictionary<int, Hashtable> bigmap_goodsHts_source;
    [Table("bigmap_castle")] public static Dictionary<int, Hashtable> bigmap_castleHts_source;
    [Table("bigmap_box")] public static Dictionary<int, Hashtable> bigmap_boxHts_source;
    [Table("bigmap_monster")] public static Dictionary<int, Hashtable> bigmap_monsterHts_source;
    [Table("bigmap_fightset")] public static Dictionary<int, Hashtable> bigmap_fightsetHts;
    [Table("bigmap_event")] public static Dictionary<int, Hashtable> bigmap_event;

    /// <summary>The cells that pictures cover, for those that aren't drawn to stand on their thing.</summary>
    [Table("bigmap_picset", "picname")] public static Dictionary<string, Hashtable> bigmap_picsetHts;

    /// <summary>What the box on the expedition's screen says.</summary>
    [Table("bigmap_event_description")] public static Dictionary<int, Hashtable> bigmap_behaviorInfo;

    public static string[] bigMapCastleNames;
    public static MainSystemType[] bigMapCastleOrder;

    /// <summary>The map's size in pixels.</summary>
    [Parameter("bigMap_pixel")] public static int[] bigMap_pixel;

    /// <summary>Stamina for a cell that the player hasn't driven over yet.</summary>
    [Parameter("bigMap_moveAp")] public static int bigMap_moveAp;

    /// <summary>The number of steps that the player sees.</summary>
    [Parameter("bigMap_moveVision")] public static int bigMap_moveVision;

    /// <summary>A way that costs more asks first.</summary>
    [Parameter("bigMap_tiliTip_Threshold")] public static int bigMap_tiliTip_Threshold;

    /// <summary>The first number is how many cells away a tap may be.</summary>
    [Parameter("big_map_move_max_length")] public static int[] bigMap_moveMaxRange;

    /// <summary>Seconds between two air ships of a castle, and their units a second.</summary>
    [Parameter("bigmap_airShipMoveInfo")] public static int[] bigMap_airShipMoveInfo;

    /// <summary>The upper limit of the stamina that refills.</summary>
    [Parameter("bigMap_tili_max")] public static int bigMap_PhysicalPower;

    // Whether castles and monsters have real fights. Their rows can make exceptions.
    [Parameter("bigmap_castle_fight_type")] public static bool bigmap_castle_fight_type;
    [Parameter("bigmap_monster_fight_type")] public static bool bigmap_monster_fight_type;

    // The power buff for fights on the map: seconds that it lasts, and its lowest and highest value.
    [Parameter("bigmap_buff_still_time")] public static int bigMap_buffStillTime;
    [Parameter("bigmap_fight_buff_range")] public static int[] bigMap_powerBuffRang;

    // The power that a hero grade, a skill level and a castle level are worth.
    public static int rolePowerNumber;
    public static int skillPowerNumber;
    public static int castlePowerNumber;

    static void ReadCityOrder(Parameter parameter)
    {
        var order = new MainSystemType[5];
        parameter.Numbers<int>(',').Select(system => (MainSystemType)system).ToArray().CopyTo(order, 0);
        bigMapCastleOrder = order;
    }

    static void ReadPowerNumbers(Parameter parameter)
    {
        var numbers = parameter.Numbers<int>('|');
        if (numbers.Length > 0) rolePowerNumber = numbers[0];
        if (numbers.Length > 1) skillPowerNumber = numbers[1];
        if (numbers.Length > 2) castlePowerNumber = numbers[2];
    }

    static void OrderCastleGoods()
    {
        const int Castle = 1;
        var goods = BigMapCastleTip.CASTLE_ORDER.ConvertAll(castle =>
            bigmap_goodsHts_source.First(row => row.Value.GetVal("type", 0) == Castle && row.Value.GetVal("type_id", 0) == castle).Key);
        BigMapCastleTip.CASTLE_ORDER_GOODS.Clear();
        BigMapCastleTip.CASTLE_ORDER_GOODS.AddRange(goods);
    }
}
