/*
 * Maps the name of a call to its handler and to whether it may come before the login. Auth and the
 * Test calls set ForAll; the others keep the default, false. Many names share NewPlayer.Empty or
 * NewPlayer.None, so a change to one of those handlers changes the answer to every call that
 * points to it. To give one such call an answer of its own, point its entry to another handler.
 */
namespace Keepfall.LocalServer;

/// <summary>Every call and who answers it.</summary>
static class CallTable
{
    /// <summary>
    /// Names are compared exactly, upper and lower case included. The entries are set through the
    /// indexer, so a name listed twice wouldn't throw: the later entry would silently replace the
    /// earlier one.
    /// </summary>
    public static readonly Dictionary<string, Call> All = new()
    {
        ["Auth"] = new(LoginCalls.Auth, ForAll: true),
        ["MLogin"] = new(LoginCalls.MLogin),
        ["GetUserData"] = new(LoginCalls.GetUserData),
        ["Heart"] = new(LoginCalls.Heart),
        ["ConfirmEndFight"] = new(LoginCalls.ConfirmEndFight),

        ["CheckExploreMapTiliBack"] = new(NewPlayer.Exploration),
        ["GetAllFriends"] = new(NewPlayer.Empty),
        ["GetListStatus"] = new(NewPlayer.Empty),
        ["GetAllApplyFriends"] = new(NewPlayer.Empty),
        ["ReadyWatchFight"] = new(NewPlayer.None),
        ["GetBossRoomInfo"] = new(NewPlayer.None),
        ["GetTodayBossInfo"] = new(NewPlayer.None),
        ["GetChallengeInfo"] = new(NewPlayer.None),
        ["InitTropyhGame"] = new(NewPlayer.None),
        ["GetUserTitle"] = new(NewPlayer.Empty),

        ["GetUnionFormation"] = new(GuildCalls.GetUnionFormation),
        ["GetCurrentUnionData"] = new(GuildCalls.GetCurrentUnionData),
        ["ApplyJoinUnion"] = new(GuildCalls.ApplyJoinUnion),
        ["EnterClanWar"] = new(NewPlayer.None),
        ["GetGuildAchieve"] = new(NewPlayer.None),
        ["GetAllApplyers"] = new(NewPlayer.Empty),

        ["GetShopGift"] = new(NewPlayer.Empty),
        ["GetAllChufaLibaoInfo"] = new(NewPlayer.Empty),
        ["GetUserLevelLibao"] = new(NewPlayer.Empty),
        ["GetWarMakeData"] = new(NewPlayer.None),
        ["GetWarMakeAwardsStatus"] = new(NewPlayer.None),
        ["RefreshActiveActivity"] = new(NewPlayer.Empty),
        ["RefreshShareInvite"] = new(NewPlayer.None),
        ["GetYiYuanRmbInfo"] = new(NewPlayer.Empty),
        ["GetKuiLeiShiTasksInfo"] = new(NewPlayer.Empty),

        ["CheckGemWithCoin"] = new(ShopCalls.CheckGemWithCoin),
        ["BuyShopItem"] = new(ShopCalls.BuyShopItem),
        ["RandomName"] = new(ProfileCalls.RandomName),
        ["ChangeNickName"] = new(ProfileCalls.ChangeNickName),

        ["Test"] = new(TestCalls.Test, ForAll: true),
        ["TestString"] = new(TestCalls.TestString, ForAll: true),
        ["TestPush"] = new(TestCalls.TestPush, ForAll: true),
        ["TestError"] = new(TestCalls.TestError, ForAll: true),
        ["TestSilence"] = new(TestCalls.TestSilence, ForAll: true),
    };
}
