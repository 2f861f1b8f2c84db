namespace Keepfall.Game;

/// <summary>Parameters that servers may send and the game has no use for yet.</summary>
public static partial class GamePara
{
    [Parameter("pve_level_rate", Default = 1f)] public static float pve_level_rate;
    [Parameter("mission_special_lv_diff")] public static int MISSION_SPECIAL_LV_DIFF;
    [Parameter("pve_maxshowcard")] public static int pve_maxShowCard = 5;
    [Parameter("pve_boss_mainshow")] public static int pve_boss_mainshow;
    [Parameter("pipei_dianfeng")] public static int MATCH_SHOW_PEAKEDNESS_WEIWANG;
    [Parameter("zhuxiaoxieyi")] public static string? LOGOUT_URL;
}
