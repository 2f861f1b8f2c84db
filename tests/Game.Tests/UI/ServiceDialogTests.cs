/*
 * Checks the dialogs that need the server: buying coins and gems, finding items, renaming, guilds,
 * watching fights and notices. The constructor connects and sets Server.Answer, which notes each
 * call in calls and replies from Answers, or with 0 and null where a method has no entry. A test
 * fills Answers, opens a dialog through Ui, presses its buttons, lets time pass with Run, and
 * compares calls, heard and the texts shown. The player starts with 5 gems and 20 coins, and a gem
 * is worth 100 coins; the expected sums rest on these numbers.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

/// <summary>Dialogs that ask the server for something the player lacks or wants to know.</summary>
public sealed class ServiceDialogTests : HubTest
{
    readonly List<string> calls = [];
    string heard = "";

    public ServiceDialogTests()
    {
        Connect();
        Server.Answer = (method, values) =>
        {
            // A call without values keeps the space after its name, hence "RandomName " in the
            // expected lists.
            calls.Add($"{method} {string.Join(' ', values)}");
            // The entry is looked up when the call comes in, so a test can change a reply between
            // two calls.
            return Answers.GetValueOrDefault(method, (0, null));
        };
        Player.SetUser(new Hashtable { ["id"] = 7, ["name"] = "阿布", ["guide"] = "2", ["gem"] = 5, ["coin"] = 20 });
        GamePara.gemConversionCoinRate = 100;
        (GamePara.RENAME_IS_ENABLE, GamePara.RENAME_INTERVAL, GamePara.RENAME_COST_ITEM_ID, GamePara.RENAME_COST_ITEM_COUNT) = (true, 72, 1000200, [0, 100]);
        // Holds just the rows the tests need. The item to obtain has two ways parted by a bar, the
        // second without a jump. The shop has two gem packs, priced 60 and 300, and a coupon pack
        // whose 600 is shown as ￥6.
        GamePara.LoadConfigsCallBack(ConfigFiles.Tables(
            ("item_conf", "[{'id':1000150,'name':'建材','describe':'升级用'},{'id':1000200,'name':'宝石'},{'id':1000000,'name':'点券'}]"),
            ("obtain", "[{'aim_id':1000150,'text':'探索|商城','button_jump':'28|','button_show':1}]"),
            ("shop_conf", "[{'id':1,'shoptype':3,'currency_type':3,'price':60,'count':60},{'id':2,'shoptype':3,'currency_type':3,'price':300,'count':320},{'id':31,'shoptype':6,'currency_type':2,'price':600,'count':60}]")), false);
        // Text 123 takes the time that is left in place of {0}.
        Language.SetLanguageData(new() { [122] = Text("不能改名"), [123] = Text("等{0}") });
    }

    Dictionary<string, (int, object?)?> Answers { get; } = [];

    [Fact]
    public void What_follows_a_web_page_waits_for_the_players_decision()
    {
        // The page opened below lies on another host than this one, so the player is asked first.
        Web.Only = new("http://10.0.0.5:7460");
        PlayerPress.Note(isDown: true);
        ZUITool.OpenURL("http://10.0.0.6/update", () => heard = "over");
        Run(1.1);
        Assert.Equal("", heard);
        World.FindAll<Button>().Single(static button => button.Name == "refuse").Click();
        // Refusing is a decision too, and the callback runs with the click, without time passing.
        Assert.Equal("over", heard);
    }

    /// <summary>
    /// For 250 coins the player lacks 230, which takes 3 gems. These buy 300 coins, leaving 5 - 3 =
    /// 2 gems and 20 + 300 = 320 coins. For 600 the player lacks 580 and would need 6 gems but has
    /// 5, so the server isn't called and nothing changes.
    /// </summary>
    [Theory]
    [InlineData(250, "3", "CheckGemWithCoin 300", 2, 320)]
    [InlineData(600, "6", "", 5, 20)]
    public void Missing_coins_are_paid_with_whole_gems(int needed, string cost, string call, int gems, int coins)
    {
        Ui.OpenGemBuyCoinDialog(needed, () => heard = "bought");
        var question = World.Find<ZGameDialog>()!;
        Assert.Equal($"金币不足,是否花费{cost}钻石补齐。", question.contextText.Text);
        question.OnClickAffirmBtn();
        Run(.5);
        Assert.Equal((call, call.Length > 0 ? "bought" : ""), (string.Concat(calls), heard));
        Assert.Equal((gems, coins), (Player.GetUserField(UserDataFieldType.钻石), Player.GetUserField(UserDataFieldType.金币)));
        // Who has too few gems is shown the way to the shop.
        Assert.Equal(call.Length == 0, World.Find<ZGameDialog>() is { } shop && shop.contextText.Text.StartsWith("钻石不足", StringComparison.Ordinal));
    }

    [Fact]
    public void Where_gems_buy_no_coins_nothing_is_offered()
    {
        // A rate of 0 means that gems can't be turned into coins: no question opens, and
        // closeAction runs at once.
        GamePara.gemConversionCoinRate = 0;
        Ui.OpenGemBuyCoinDialog(250, closeAction: () => heard = "left");
        Assert.Equal((null, "left"), (World.Find<ZGameDialog>(), heard));
    }

    [Fact]
    public void A_missing_item_shows_the_ways_to_it()
    {
        var dialog = Ui.OpenNeedItemDialog(1000150, 5)!;
        dialog.OnClose += () => heard = "closed";
        Assert.Equal("建材获取途径", dialog.title.Text);
        // The second way has an empty jump, so its text shows while its button stays hidden.
        Assert.Equal([("探索", true), ("商城", false)],
            dialog.Object.FindAllBelow<GetItem>(inactiveToo: true).Select(way => (way.msg.Text, way.btn.Object.Active)));
        dialog.maskBut.Click();
        Run(.5);
        Assert.Equal(("closed", false), (heard, dialog.IsLive()));
    }

    [Fact]
    public void The_smallest_pack_that_is_enough_is_offered_and_coupons_before_it()
    {
        // For 100 gems the pack priced 60 is too small, so the one priced 300 is offered. With 280
        // coupons the player can't pay it, and buying leads to the coupon dialog instead of the
        // server.
        Player.GetUser()["rmb_ticket"] = 280;
        var gems = Ui.OpenMoneySupplyDialog(1000200, 100, () => heard += "bought ", () => heard += "left ")!;
        Assert.Equal(("购买宝石", "300"), (gems.title_Text.Text, gems.buyButText.Text));
        gems.BuyFunc();
        // Coupons are sold in a dialog of the same type, so it is found as the one that isn't
        // gems.
        var coupons = World.FindAll<MoneySupplyDialog>().Single(dialog => dialog != gems);
        Assert.Equal(("购买点券", "￥6"), (coupons.title_Text.Text, coupons.buyButText.Text));
        coupons.Close();

        // Now the coupons just cover the price, and the same gem dialog goes through with the
        // purchase.
        Player.GetUser()["rmb_ticket"] = 300;
        Answers["BuyShopItem"] = (0, new Hashtable { ["gem"] = 300 });
        Answers["GetUserData"] = (0, Player.GetUser());
        gems.BuyFunc();
        Run(.5);
        // The first value sent is 2, the id of the pack. As this is calls[0], nothing was asked of
        // the server before, and "left " is absent because a purchase isn't a departure.
        Assert.Equal(("BuyShopItem 2 3 1", "bought ", false), (calls[0], heard, gems.IsLive()));
    }

    /// <summary>
    /// The time is cut down, not rounded: 90 minutes read as 0 days and 1 hour, and 59 and a half
    /// minutes as 59. The spare 30 seconds keep a case from slipping to the next lower number while
    /// the test runs.
    /// </summary>
    [Theory]
    [InlineData(90 * 60, "等0天1小时")]
    [InlineData(59 * 60 + 30, "等59分钟")]
    [InlineData(50 * 3600 + 30, "等2天2小时")]
    [InlineData(0, null)]
    public void A_name_can_be_changed_again_after_a_while(int left, string? told)
    {
        // The time of the last change stands after the bar. It is set so that exactly left seconds
        // of the 72 hours remain; with 0 the dialog opens.
        Player.GetUser()["change_name_info"] = $"1|{GamePara.GetServerTimeTick() - 72 * 3600 + left}";
        var dialog = Ui.EditName();
        Assert.Equal(told is null, dialog is not null);
        Assert.StartsWith(told ?? "", string.Concat(Toasts));
    }

    [Fact]
    public void A_new_name_is_checked_confirmed_and_taken()
    {
        Answers["RandomName"] = (0, "云朵将军");
        Answers["GetUserData"] = (0, new Hashtable { ["id"] = 7, ["name"] = "云朵将军", ["change_name_info"] = "1|1735689600" });
        JRedPointTools.SetRedPointModule(RedPointModuleType.个人详情改名红点, true);
        var dialog = Ui.EditName(() => heard = Player.GetUser().GetVal("name", ""))!;
        // Opening the dialog is enough to clear the red dot.
        Assert.False(JRedPointTools.GetRedPointModule(RedPointModuleType.个人详情改名红点));
        dialog.OnClickSub();
        // This is the name the player already has. Neither it nor the untouched field may reach
        // the server.
        dialog.inputField.Text = "阿布";
        dialog.OnClickSub();
        Assert.Empty(calls);
        var proposed = false;
        NoviceES.AddEventListener(NoviceES.E_Random_Name, () => proposed = true);
        dialog.RandomName();
        Run(.1);
        Assert.True(proposed);
        dialog.OnClickSub();
        // The new name is sent only after this second dialog is confirmed.
        World.Find<ZGameDialog>()!.OnClickAffirmBtn();
        Run(.5);
        // The record is fetched again after the change, and the callback runs after that, so it
        // already reads the new name from the player.
        Assert.Equal(["RandomName ", "ChangeNickName 云朵将军", "GetUserData "], calls);
        Assert.Equal(("云朵将军", false), (heard, dialog.IsLive()));
    }

    [Fact]
    public void A_guild_is_asked_for_once_at_a_time()
    {
        // A code other than 0 is a refusal, here with its reason as text, and no dialog is
        // expected from it.
        Answers["GetCurrentUnionData"] = (1, "没有");
        Ui.CurrentUnionInfoDialog(3);
        Ui.CurrentUnionInfoDialog(3);
        Run(.1);
        // The second request came while the first was under way and was dropped. Once the reply is
        // in, asking is possible again, which the next call relies on.
        Assert.Equal(["GetCurrentUnionData 3"], calls);

        Hashtable[] members =
        [
            new() { ["id"] = 1, ["name"] = "云朵", ["position"] = 2, ["weiwang"] = 20 },
            new() { ["id"] = 2, ["name"] = "石榴", ["position"] = 0, ["weiwang"] = 5 },
        ];
        Answers["GetCurrentUnionData"] = (0, new Hashtable { ["id"] = 3, ["name"] = "晨风", ["level"] = 1, ["agree_type"] = 1, ["members"] = members });
        GamePara.UNION_CONFIG = new() { [1] = new() { ["maxmember"] = 30 } };
        GamePara.titles = new() { [5001] = [] };
        GamePara.duanweiunlock = new() { [0] = [] };
        Ui.CurrentUnionInfoDialog(3);
        Run(.1);
        var dialog = World.Find<UnionInfoDialog>()!;
        // The leader is the member with position 0, the power is the sum 20 + 5, and the limit of
        // 30 comes from the row for the guild's level.
        Assert.Equal(("AI·晨风", "石榴", "25", "2/30", "申请"),
            (dialog.unionName.Text, dialog.leadName.Text, dialog.power.Text, dialog.memberNumber.Text, dialog.applyButText.Text));
        // The rows are sorted by position, so the leader comes first although the server sent her
        // second.
        Assert.Equal(["石榴", "云朵"], dialog.Object.FindAllBelow<NewMemTemp>().Select(row => row.Get<PersonView>()!.playerName!.Text));
        dialog.ClickApply();
        Run(.1);
        Assert.Equal(("ApplyJoinUnion 3", "已申请"), (calls[^1], dialog.applyButText.Text));
    }

    [Fact]
    public void A_boss_is_counted_down_to()
    {
        Ui.CreateBossCountDown("首领", 2);
        var panel = World.Find<BossCountDownUI>()!;
        Assert.Equal(("首领", "2"), (panel.title.Text, panel.countDown.Text));
        Run(1.5);
        // After 1.5 of 2 seconds the remaining half is shown as 1. The panel is gone after 2.5.
        Assert.Equal("1", panel.countDown.Text);
        Run(1);
        Assert.False(panel.IsLive());
    }

    [Fact]
    public void Only_the_last_fight_to_watch_counts()
    {
        var first = Ui.WatchFight(5);
        Answers["ReadyWatchFight"] = (0, new Hashtable { ["room_id"] = 9, ["host"] = "h", ["port"] = 1, ["room_type"] = "npc" });
        Ui.WatchFight(6);
        Run(.2);
        // The first request is overtaken by the second: it isn't marked as done, and player and
        // loading data belong to user 6.
        Assert.Equal((false, 6, "npc", 9), (first.complate, Player.watchUserId, LoadingConfig.Search!.Type, LoadingConfig.Search.Room!["room_id"]));
        Answers["ReadyWatchFight"] = (0, null);
        var refused = Ui.WatchFight(7);
        Run(.2);
        // Code 0 without data still counts as a refusal and becomes -1 with a message for the
        // player.
        Assert.Equal((-1, (object)"当前不可观战该玩家"), (refused.code, refused.data));
    }

    [Fact]
    public void Notices_for_this_version_and_time_come_one_after_the_other()
    {
        var (channel, version, now) = (VServer.GetAppChannelId(), Device.Version, GamePara.TimeToTimeStamp(Device.Now));
        // A field that is left out sets no limit. Versions are parted by bars and must match
        // whole, so the present version with a 0 added is no match. One notice ended 9 seconds ago
        // and one is for another channel, which leaves two, sorted by priority and not by place.
        var notices = $$"""
            [{"title":"second","priority":2,"channel_ids":["{{channel}}"],"version":"0.1|{{version}}"}, {"title":"first","priority":1,"startTime":{{now - 9}},"endTime":{{now + 99}}},
            {"title":"over","endTime":{{now - 9}}}, {"title":"elsewhere","channel_ids":["x"]}, {"title":"old","version":"{{version}}0"}]
            """;
        // Content-Length counts bytes, so the UTF-8 size is used and not the length of the string.
        using var web = new ScriptedWeb($"HTTP/1.1 200 OK\r\nContent-Length: {System.Text.Encoding.UTF8.GetByteCount(notices)}\r\n\r\n{notices}");
        MainServer.NOTICE_URL = web.Address;
        Ui.OpenNoticeDialog();
        // The notices come through a web request, so the test waits for the dialog itself and not
        // for a fixed time.
        Until(() => World.Find<NoticeDialog>() is not null, "the dialog");
        var dialog = World.Find<NoticeDialog>()!;
        Assert.Equal(("公告", "first"), (dialog.title.Text, dialog.tip.Text));
        dialog.Close();
        // Closing moves the same dialog on to the next notice, and only closing the last one ends
        // it.
        Assert.Equal("second", dialog.tip.Text);
        dialog.Close();
        Run(.5);
        Assert.False(dialog.IsLive());
    }

    static Hashtable Text(string text) => new() { ["value_cn"] = text };
}
