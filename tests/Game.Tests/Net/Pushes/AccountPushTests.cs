/*
 * Checks pushes about payment, tasks, titles and a forced logout by sending them through Push and
 * then reading the player's data, the toasts and the dialogs. Tests first load or set on Player
 * the data that a handler is to update. Two of them switch LoadingWidget.LEVEL_NAME between a
 * fight and the lobby, because news that arrives during a fight is held back until the scene is
 * mainScene again.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

public class AccountPushTests : PushTest
{
    readonly List<string> redrawn = [];

    /// <summary>
    /// Takes the place of a shop panel and notes its redraws: Init runs the callback, which adds
    /// the panel's SystemType to redrawn.
    /// </summary>
    sealed class Panel(Action redraw) : ShopBase
    {
        public override void Init() => redraw();
    }

    /// <summary>
    /// The shop id decides what a purchase changes: 290001 gives the month card and redraws 尊享权益,
    /// 290003 gives the fund and redraws 成长基金, 290004 sets yiyuan_status to 1 without a redraw, 5
    /// uses up the one gift left and redraws 优惠礼包, and 72 does none of these.
    /// </summary>
    [Theory]
    [InlineData(290001, "尊享权益")]
    [InlineData(290003, "成长基金")]
    [InlineData(290004, "")]
    [InlineData(72, "")]
    [InlineData(5, "优惠礼包")]
    public void A_paid_purchase_is_handed_over_once(int shopId, string panel)
    {
        GamePara.toolConfig = new() { [1000200] = Row(("name", "宝石"), ("icon", "icon-gem")) };
        Answers["GetShopGift"] = Rows(Row(("id", 5), ("left_count", 1)));
        Answers["GetPayResult"] = Row(("prize", Row(("gem", 60))));
        Answers["GetUserData"] = Player.GetUser();
        var shop = Screen<ShopWidget>();
        foreach (var system in new[] { SystemType.尊享权益, SystemType.成长基金, SystemType.优惠礼包 })
            shop.BaseItems.Add(shop.Object.Add(new Panel(() => redrawn.Add(system.ToString())) { systemType = system }));
        Player.FlushDiscountGiftBagDatas();
        // The gift list has to be answered before the push, or case 5 would have no gift to use
        // up.
        Run(0.3);
        Player.WaitCharge = true;
        Ui.OpenWaitingMask();
        Ui.ShowStatusMask("...");
        // Two characters make two pushes of the same order o1: the toast comes twice, but the
        // prize is fetched once.
        foreach (var _ in "ab") Push("PayComplate", Row(("game_order", "o1"), ("shop_id", shopId)));
        Assert.Equal(2, Toasts.Count(toast => toast == "充值到账"));
        Assert.Single(Server.Came, "GetPayResult");
        Assert.Equal(panel, string.Join(' ', redrawn));
        Assert.Contains("宝石</color><color=#FFFFFF><font=\"AKROBAT_EXTRABOLD SDF\">x60", Assert.Single(World.FindAll<PrizeTipItem>()).content.Text);
        Assert.Equal((shopId == 290001, shopId == 290003, shopId == 5 ? 0 : 1),
            (Player.haveMonthCard, Player.isBuyFund, Player.GetDiscountGiftBag()!.Count));
        Assert.Equal((shopId == 290004 ? 1 : null, 0, null), ((int?)Player.GetUser()["yiyuan_status"], ZWaitingMask.OPEN_COUNT, World.Find<StatusMask>()));
    }

    [Fact]
    public void Tasks_move_on()
    {
        Player._SetAchievementDatas([Row(("taskid", 1))]);
        Player._SetDailyTaskData(Row(("task_data", Rows(Row(("taskid", 2))))));
        Player.SetSevenDayTaskDatas([Row(("id", 101))]);
        // 600 just reaches the first threshold and misses the second, so the first row gets status
        // 1 and the row for 900 gets no status key.
        Player.accumulatedTopup = 600;
        Player.shopAccumulatedTopupDatas.AddRange([Row(("needRmb", 600)), Row(("needRmb", 900))]);
        Push("NeedFlushTask", Row(("id", 4), ("progress", 2)));
        Push("NeedFlushAchieve", (object)Rows(Row(("taskid", 1), ("status", 1), ("progress", 5))));
        Push("TaskSendMsg", Row(("taskid", 2), ("is_complete", 1), ("progress", 6)));
        // Id 9 is not among the stored tasks and must be passed over without an error. The cast
        // keeps the rows one argument, as an array would be spread over the params of Push.
        Push("TaskSevenDayUpdate", (object)Rows(Row(("id", 101), ("status", 1)), Row(("id", 9), ("status", 1))));
        Push("NeedFlushAddPayData", 1);
        Assert.Equal(("赢一场", 2), (Player.GetMainTaskData()!["describe"], Player.GetMainTaskData()!["progress"]));
        Hashtable[] done =
            [Player.GetAchievementDatas()![1], Player.GetDailyTaskData()![2], Player.GetSevenDayTaskData()![101], Player.shopAccumulatedTopupDatas[0]];
        Assert.All(done, task => Assert.Equal(1, task["status"]));
        Assert.False(Player.shopAccumulatedTopupDatas[1].ContainsKey("status"));
        Assert.True(JRedPointTools.GetBool(nameof(RedPointModuleType.成就红点)) && JRedPointTools.GetBool(nameof(RedPointModuleType.日常任务任务奖励)));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Titles_are_told_one_after_the_other_in_the_lobby()
    {
        Answers["GetUserTitle"] = Rows(Row(("titleid", 5002)));
        Language.SetLanguageData(new() { [244] = Row(("value_cn", "获得{0}")), [484] = Row(("value_cn", "{0}的{1}")) });
        LoadingWidget.LEVEL_NAME = "fightScene";
        Push("RankPrizeTitle", Row(("titleid", 5002), ("prize_type", 1)));
        // A weiwang of 150 passes the 100 of 白银, so text 484 gives 白银的骑士, while prize_type 1 uses
        // text 244 and gives 获得骑士. The title pushed last is told first.
        Push("RankPrizeTitle", Row(("titleid", 5002), ("prize_type", 2), ("weiwang", 150)));
        Assert.Empty(Toasts);
        Assert.Contains(5002, Player.titleDic);
        LoadingWidget.LEVEL_NAME = "mainScene";
        Run(1);
        Assert.Equal(["白银的骑士"], Toasts);
        Run(1);
        Assert.Equal(["白银的骑士", "获得骑士"], Toasts);
        Language.SetLanguageData([]);
    }

    [Fact]
    public void A_player_whose_connection_the_server_ends_reads_why_at_the_login()
    {
        new SceneObject("launcher").Add<VLaunch>().firstScene = "";
        MainUIManager.openWidget = static () => { };
        Screen<MainUIManager>();
        Run(.1);
        Push("CloseCon", "维护");
        Assert.Equal(("loginScene", true), (LoadingWidget.LEVEL_NAME, Manager.closed));
        Assert.Equal("维护", World.Find<ZGameDialog>()?.contextText.Text);
    }

    [Fact]
    public void A_minor_hears_of_the_law_in_the_lobby_and_is_logged_out()
    {
        // The guild is loaded so that its absence at the end shows that the logout cleared it.
        Player.FlushAllUnionFormation();
        LoadingWidget.LEVEL_NAME = "fightScene";
        Push("AuthNeedRealName", Row(("code", 0), ("msg", "时间到")));
        Assert.Null(World.Find<ZGameDialog>());
        LoadingWidget.LEVEL_NAME = "mainScene";
        Run(0.5);
        var dialog = World.Find<ZGameDialog>()!;
        Assert.Equal(("时间到", false), (dialog.contextText.Text, dialog.cancelBut.Object.Active));
        // A click on the mask must leave the connection open; it is the affirm button that logs
        // the player out.
        dialog.maskBtn.Click();
        Assert.False(Manager.closed);
        dialog.OnClickAffirmBtn();
        Assert.Equal(("loginScene", true, false), (LoadingWidget.LEVEL_NAME, Manager.closed, Player.GetIsJoinUnion()));
    }
}
