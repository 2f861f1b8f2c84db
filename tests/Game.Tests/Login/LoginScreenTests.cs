/*
 * Checks the login screen and the dialogs reached from it: an unfinished fight, failed logins, the
 * server list and the privacy pages. The tests script the server through Server.Answer, call the
 * callbacks of the screen or of Hub directly, and read toasts, widgets and the calls that came in.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

public sealed class LoginScreenTests : HubTest
{
    readonly LoginWidget screen;

    public LoginScreenTests()
    {
        GameTables.Load();
        Ui.OpenWidget<LoginWidget>();
        screen = LoginWidget.instance!;
        // A static that may hold the scene of an earlier test. Once empty, a name in it shows that
        // this test led to a scene.
        LoadingWidget.LEVEL_NAME = "";
    }

    [Theory]
    [InlineData(false, "不了", "CheckBattle GiveUp GetCurrenArena", "mainScene")]
    [InlineData(false, "继续", "CheckBattle", "")]
    [InlineData(false, "a click beside the dialog", "CheckBattle", "")]
    [InlineData(true, null, "CheckBattle GetCurrenArena", "mainScene")]
    public void An_unfinished_fight_is_offered_unless_it_was_against_the_computer(bool againstComputer, string? choice, string calls, string scene)
    {
        var fight = new Hashtable { ["room_id"] = 7, ["host"] = "localhost", ["port"] = 1, ["room_type"] = "pvp", ["is_npc_sync"] = againstComputer };
        string[] checks = ["CheckBattle", "GiveUp", "GetCurrenArena"];
        Connect();
        // Only CheckBattle brings data; other calls succeed with none.
        Server.Answer = (method, _) => (0, method == "CheckBattle" ? fight : null);
        screen.LoginLogicCallBack(0, null);
        if (choice is not null)
        {
            Until(() => World.Find<ZGameDialog>() is not null, "the offer");
            var offer = World.Find<ZGameDialog>()!;
            if (offer.confirmButText.Text == choice) offer.confirmBut.Click();
            else if (offer.cancelButText.Text == choice) offer.cancelBut.Click();
            else offer.maskBtn.Click();
        }
        Run(.5);
        // Calls outside the three are filtered out, and the rest must have come in this order.
        Assert.Equal((calls, scene), (string.Join(' ', Server.Came.Where(checks.Contains)), LoadingWidget.LEVEL_NAME));
    }

    [Fact]
    public void After_a_refused_login_the_player_can_tap_again()
    {
        // Set as it is while a login runs, so that true afterwards proves the callback released
        // it.
        screen.bgBtn.Interactable = false;
        screen.LoginLogicCallBack(1, "维护中");
        Assert.Equal((true, "维护中"), (screen.bgBtn.Interactable, Assert.Single(Toasts)));
    }

    [Fact]
    public void A_login_without_a_user_record_fails_and_can_be_tried_again()
    {
        Connect();
        Server.Answer = static (_, _) => (0, "text");
        screen.bgBtn.Interactable = false;
        Hub.LoginLogic(isCreate: false);
        Run(.5);
        // The task must be gone too, so that nothing of the failed login is left for the next.
        Assert.Equal((true, "登录失败，请稍后重试", null), (screen.bgBtn.Interactable, Assert.Single(Toasts), Player.loadDataTask));
    }

    [Fact]
    public void The_server_list_recommends_the_newest_and_the_own_and_groups_by_ten()
    {
        var dialog = screen.serverListDialog;
        Hub.serverId = 3;
        // Servers 1 to 24 opened in 2001 to 2024, while 25 opens in 2999. The player has roles on
        // 3, 7 and 24, last used in that order.
        dialog.Open([.. Enumerable.Range(1, 25).Select(id => new Hashtable
        {
            ["id"] = id,
            ["open_time"] = $"{(id == 25 ? 2999 : 2000 + id)}-01-01 00:00:00",
            ["roleid"] = id is 3 or 7 or 24 ? 100005 : 0,
            ["lasttime"] = id,
        })]);
        Assert.Equal(["推荐服务器", "1服-10服", "11服-20服", "21服-30服"], dialog.groupBtnList.Select(tab => tab.textName.Text));
        // 24 is the newest that is open. Below the row with id -1 come the player's own, latest
        // first, without 24 a second time.
        Assert.Equal([24, -1, 7, 3], dialog.serverItemList.Select(row => row.serverId));

        dialog.groupBtnList[3].Click();
        Assert.Equal([25, 24, 23, 22, 21], dialog.serverItemList.Select(row => row.serverId));
        dialog.serverItemList[0].Click();
        // Server 25 is listed but not open yet, so a click on it leaves the choice at 3.
        Assert.Equal(3, Hub.serverId);
        dialog.serverItemList[2].Click();
        World.RunFor(.5);
        Assert.Equal((23, true), (Hub.serverId, dialog.Object.Active));
        // The first click on a row only chooses it; the second, on the row already chosen, closes
        // the dialog.
        dialog.serverItemList[2].Click();
        World.RunFor(.5);
        Assert.False(dialog.Object.Active);
    }

    [Fact]
    public void Back_from_a_privacy_page_that_was_opened_alone_closes_the_dialog()
    {
        Ui.OpenPrivacyDialog()!.OpenOnly(PrivacyDisplayType.个人信息收集清单);
        Assert.Equal("个人信息收集清单", PrivacyDialog.Instance!.title_Text.Text);
        PrivacyDialog.Instance.OnClickBack();
        // The dialog is gone only after a frame has run.
        Frame(0);
        Assert.Null(PrivacyDialog.Instance);
    }
}
