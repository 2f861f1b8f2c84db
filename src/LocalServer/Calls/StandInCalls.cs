namespace Keepfall.LocalServer;

/// <summary>Empty answers of the right shape for features that the client asks about and the server doesn't have yet.</summary>
static class StandInCalls
{
    [Call(
        "GetUserLunXunLibao",
        "GetYiYuanRmbInfo",
        StandIn = true)]
    static object[] EmptyList(params object?[] ignored) => [];

    [Call(
        "EnterClanWar",
        "GetBossRoomInfo",
        "GetCurrenArena",
        "InitTropyhGame",
        "RefreshShareInvite",
        StandIn = true)]
    static void Nothing(params object?[] ignored) { }

    [Call(
        "CheckMapTiliBack",
        "GetChallengeInfo",
        "GetCoinFightInfo",
        "GetJuBaoPenInfo",
        "GetKuiLeiShiActivityInfo",
        "GetRankMembersInfo",
        "GetTodayBossInfo",
        "GetUserAllExploreMapData",
        "GetUserBigMapInfo",
        StandIn = true)]
    static Hashtable EmptyRecord(params object?[] ignored) => [];

    /// <summary>All stamina, and nothing explored.</summary>
    [Call(StandIn = true)]
    static object CheckExploreMapTiliBack(params object?[] ignored) =>
        new { tili = Tables.Parameters.Int("pve_tili"), left_time = 0, unlock_num = 0f, map_id = 1, level_id = 1, start_hold_on_time = 0L };
}
