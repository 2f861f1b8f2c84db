using System.Collections;

namespace Keepfall.Game;

/// <summary>Profiles, names, chat, sharing and guilds.</summary>
public static partial class GamePara
{
    const int FirstTitle = 5001;

    [Table("title")] public static Dictionary<int, Hashtable> titles;
    [Table("head")] public static Dictionary<int, Hashtable> heads;
    [Table("head_box")] public static Dictionary<int, Hashtable> headFrames;
    [Table("system_message_conf", "message_type")] public static Dictionary<int, Hashtable> SYSTEM_CLIENT_DATA;

    /// <summary>Kinds of letters, by their "category".</summary>
    [Table("conf_mail")] public static Dictionary<int, Hashtable> mailTemplate;

    [Parameter("chat_history")] public static int WORLD_CHAT_FRIEND_MESSAGE_MAX_COUNT = 50;

    // Renaming: hours between two changes, seconds between two random names, and the cost of the first, second and further changes.
    [Parameter("can_change_name")] public static bool RENAME_IS_ENABLE;
    [Parameter("change_name_time")] public static int RENAME_INTERVAL;
    [Parameter("change_name_random_time")] public static int RENAME_RANDOM_TIME;
    public static int RENAME_COST_ITEM_ID;
    public static string RENAME_COST_ITEM_NAME = "";
    public static int[] RENAME_COST_ITEM_COUNT;

    // Sharing: it is offered from these rank points on, after this win streak and at these castle levels, and gives this reward.
    [Parameter("share_limit")] public static int SHARE_LIMIT;
    [Parameter("share_meiri")] public static int SHARE_MEIRI;
    public static List<int> SHARE_ZHANTA;
    public static int SHARE_REWARD_ITEM;
    public static int SHARE_REWARD_VALUE;

    /// <summary>How many of the same part a shared castle needs for a slogan about it.</summary>
    [Parameter("share_number")] public static int CASTLE_PARTS_COUNT_SHARE;

    // Guilds and their war.
    [Table("group_conf", "level")] public static Dictionary<int, Hashtable> UNION_CONFIG;
    [Table("group_achievement")] public static Dictionary<int, Hashtable> UNION_ACHIEVEMENT;
    [Table("unioniconconfig")] public static Dictionary<int, Hashtable> unioniconconfigDic;
    public static int unionOnLineCount;
    public static int unionRankNumber;
    [OfPlayer] public static int union2rdNumber;
    public static float unionWarFightAIImprove_Role;
    public static float unionWarFightAIImprove_Castle;

    // Pages of the publisher.
    [Parameter("yinsixieyi")] public static string? PRIVACY_URL;
    [Parameter("sdk_mulu")] public static string? SDK_URL;

    /// <summary>Reads an item and what each change costs, such as 1000200|0,100,200.</summary>
    static void ReadRenameCost(Parameter parameter)
    {
        if (parameter.Needed.Split('|') is not [var item, var counts, ..]) throw new FormatException("an item and its counts belong here");
        (RENAME_COST_ITEM_ID, RENAME_COST_ITEM_COUNT) = (int.Parse(item), ZMethodTool.Split(counts, ',', 0));
    }

    /// <summary>The first title's row for an unknown id.</summary>
    public static Hashtable TitleRow(int id) => titles.GetValueOrDefault(id) ?? titles[FirstTitle];

    public static string GetTitle(int id) => TitleRow(id).GetVal("title", "");
}
