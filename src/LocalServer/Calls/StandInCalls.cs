namespace Keepfall.LocalServer;

/// <summary>Empty answers of the right shape for features that the client asks about and the server doesn't have yet.</summary>
static class StandInCalls
{
    [Call(
        "GetAllApplyFriends",
        "GetAllApplyers",
        "GetAllChufaLibaoInfo",
        "GetAllFriends",
        "GetBlackFriendData",
        "GetKuiLeiShiTasksInfo",
        "GetListStatus",
        "GetShopGift",
        "GetUserLevelLibao",
        "GetUserTitle",
        "GetYiYuanRmbInfo",
        "RefreshActiveActivity",
        StandIn = true)]
    static object[] EmptyList(params object?[] ignored) => [];

    [Call(
        "CancelFight",
        "ConfirmEndFight",
        "EnterClanWar",
        "GetBossRoomInfo",
        "GetChallengeInfo",
        "GetGuildAchieve",
        "GetWarMakeAwardsStatus",
        "GetWarMakeData",
        "InitTropyhGame",
        "ReadyWatchFight",
        "RefreshShareInvite",
        StandIn = true)]
    static void Nothing(params object?[] ignored) { }

    [Call(
        "CheckMapTiliBack",
        "GetJuBaoPenInfo",
        "GetNewRankInfo",
        "GetTodayBossInfo",
        StandIn = true)]
    static Hashtable EmptyRecord(params object?[] ignored) => [];

    /// <summary>All stamina, and nothing explored.</summary>
    [Call(StandIn = true)]
    static object CheckExploreMapTiliBack(params object?[] ignored) =>
        new { tili = Tables.Parameters.Int("pve_tili"), left_time = 0, unlock_num = 0f, map_id = 1, start_hold_on_time = 0L };
}
