using System.Collections;

namespace Keepfall.Game;

/// <summary>Items, the shop, and how items are turned into others.</summary>
public static partial class GamePara
{
    [Table("item_conf")] public static Dictionary<int, Hashtable> toolConfig;

    /// <summary>Where the player can get an item.</summary>
    [Table("obtain")] public static List<Hashtable>? obtain;

    /// <summary>Items that let the player choose a card, by their row and by the item.</summary>
    [Table("choose_card_conf")] public static Dictionary<int, Hashtable> chooseCardConfig;
    [Table("choose_card_conf", "itemid")] public static Dictionary<int, Hashtable> choose_card_conf;

    [Table("shop_conf")] public static Dictionary<int, Hashtable> shopconfig;

    /// <summary>Gift packs.</summary>
    [Table("shop_libao")] public static Dictionary<int, Hashtable> libaoConfig;
    [Table("huodong_randomlibao")] public static Dictionary<int, Hashtable> huodong_randomlibao;

    /// <summary>The rank from which the shop has goods of a quality.</summary>
    [Parameter("blackmarket_level")] public static Dictionary<int, int> shopLimitByRank = [];
    [Parameter("gem_buy_coin_rate")] public static int gemConversionCoinRate;
    [Parameter("gold_exchange_text")] public static int singleGemConversionCoinCount;

    /// <summary>By quality, the wildcard that replaces a fragment of any skill or part.</summary>
    [Parameter("wannengka_item_id")] public static Dictionary<int, int> QUALITY_PURPOSECAR_ID = [];

    // Synthesis makes one fragment out of two.
    [Parameter("compose_box_cishu")] public static int synthesisCountGetBox;
    [Parameter("compose_max_time")] public static int synthesisOnceMaxCount;
    [Parameter("max_hecheng_num")] public static int synthesisBoxMaxAccumulate;
    [Parameter("hechengjilu")] public static int synthesisRecordMaxCount;

    /// <summary>A long press chooses more fragments: seconds until it begins and between two steps, and the steps until they grow.</summary>
    public static float synthesisSelectFristTriggerTime;
    public static float synthesisSelectActionIntervalTime;
    public static int synthesisSelectLongPressChangeCount;

    /// <summary>By quality, the items that show "any fragment" of a skill or part of that quality.</summary>
    public static Dictionary<int, int> synthesisSkillQualityItemIds = [];
    public static Dictionary<int, int> synthesisPartQualityItemIds = [];

    static void ReadSynthesisPress(Parameter parameter)
    {
        if (parameter.Numbers<float>(',') is not [var first, var step, var grows, ..]) throw new FormatException("three numbers belong here");
        (synthesisSelectFristTriggerTime, synthesisSelectActionIntervalTime, synthesisSelectLongPressChangeCount) = (first, step, (int)grows);
    }

    static void ReadSynthesisItems(Parameter parameter)
    {
        var entries = parameter.Entries<int>('|').ToList();
        synthesisSkillQualityItemIds = entries.ToDictionary(entry => entry[0], entry => entry[1]);
        synthesisPartQualityItemIds = entries.ToDictionary(entry => entry[0], entry => entry[2]);
    }
}
