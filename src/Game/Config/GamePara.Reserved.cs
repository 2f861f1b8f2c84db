/*
 * Only declares static fields, each tied by its attribute to a parameter key or a table name, so
 * there is no logic to call here.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Parameters and tables that servers may send and the game has no use for yet.</summary>
public static partial class GamePara
{
    [Parameter("pve_level_rate", Default = 1f)] public static float pve_level_rate;
    [Parameter("mission_special_lv_diff")] public static int MISSION_SPECIAL_LV_DIFF;
    [Parameter("pve_maxshowcard")] public static int pve_maxShowCard = 5;
    [Parameter("pve_boss_mainshow")] public static int pve_boss_mainshow;
    [Parameter("pipei_dianfeng")] public static int MATCH_SHOW_PEAKEDNESS_WEIWANG;
    [Parameter("zhuxiaoxieyi")] public static string? LOGOUT_URL;

    /// <summary>
    /// The tables from here on are marked Optional, as a server may not send them. The fields have
    /// no initial value and are null until something fills them, which code that begins to use one
    /// must allow for.
    /// </summary>
    [Table("jbs_plan", Optional = true)] public static Dictionary<int, Hashtable> jbsconfigDic;
    [Table("roleskillmode", Optional = true)] public static Dictionary<int, Hashtable> ROLE_SKILL_MODES;
    [Table("castlemode", Optional = true)] public static Dictionary<int, Hashtable> CASTLE_MODES;
    [Table("guanggao_config", Optional = true)] public static Dictionary<int, Hashtable> guanggao_config;
    [Table("newguide", Optional = true)] public static Dictionary<int, Hashtable> newguide_conf;
    [Table("bigmap_task", Optional = true)] public static Dictionary<int, Hashtable> bigmap_task;
}
