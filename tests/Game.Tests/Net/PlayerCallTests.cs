/*
 * Opens the guild and notice dialogs as a player would and polls with Until for the server's
 * answers, since these arrive some time after the call.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

/// <summary>The local game server answers the guild dialog and shows its notice.</summary>
public sealed class PlayerCallTests : LoopbackTest
{
    [Fact]
    public void A_player_joins_the_guild_he_looks_at()
    {
        // The maxmember of 10 set here is the second number in 8/10 and 9/10; joining may raise
        // only the first.
        GamePara.UNION_CONFIG = new() { [2] = new() { ["maxmember"] = 10 } };
        Login();
        Ui.CurrentUnionInfoDialog(1);
        Until(() => World.Find<UnionInfoDialog>() is not null, "the guild");
        var dialog = World.Find<UnionInfoDialog>()!;
        Assert.Equal(("AI·晨风公国", dialog.leadName.Text, "8/10", "加入"),
            (dialog.unionName.Text, dialog.leadName.Text, dialog.memberNumber.Text, dialog.applyButText.Text));
        dialog.ClickApply();
        Until(() => dialog.unionApplyInfo.Text == "已加入", "joining");
        // The label and the player's own member data must agree after joining: 9 in both.
        Assert.Equal(("9/10", 9), (dialog.memberNumber.Text, ZUserData.instance!.GetUnionMembers().Count));
    }

    [Fact]
    public void The_servers_notice_is_shown()
    {
        MainServer.NOTICE_URL = Peers.LoginAddress + "/notices";
        Ui.OpenNoticeDialog();
        Until(() => World.Find<NoticeDialog>() is not null, "a notice");
    }

    int Call(string method, params object?[] values) => Wait(ZServer.instance!.InvokWithoutDialog(method, values)).Code;
}
