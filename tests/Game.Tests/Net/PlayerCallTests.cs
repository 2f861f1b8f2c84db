using System.Collections;

namespace Keepfall.Game.Tests;

/// <summary>The local game server answers the guild dialog and shows its notice.</summary>
public sealed class PlayerCallTests : LoopbackTest
{
    [Fact]
    public void Guilds_take_players_as_they_say()
    {
        Login();
        const int Open = 1, Reviewed = 2, Closed = 3, Unknown = 99;
        Assert.Equal([0, 1, 1], [Call("ApplyJoinUnion", Reviewed), Call("ApplyJoinUnion", Closed), Call("GetCurrentUnionData", Unknown)]);
        Assert.Equal((true, 2), Seen(Reviewed));
        Assert.Null(Wait(ZServer.instance!.Invok("GetUnionFormation")).Value);

        Assert.Equal([0, 1], [Call("ApplyJoinUnion", Open), Call("ApplyJoinUnion", Reviewed)]);
        Assert.Equal((false, 4), Seen(Open));
        Assert.Equal(Open, ((Hashtable)Wait(ZServer.instance!.Invok("GetUnionFormation")).Value!)["guild_id"]);

        (bool Applied, int Members) Seen(int guild)
        {
            var record = (Hashtable)Wait(ZServer.instance!.Invok("GetCurrentUnionData", guild)).Value!;
            return ((bool)record["applyinfo"]!, HashtableTool.ToList<Hashtable>(record["members"])!.Count);
        }
    }

    [Fact]
    public void A_player_joins_the_guild_he_looks_at()
    {
        GamePara.UNION_CONFIG = new() { [1] = new() { ["maxmember"] = 4 } };
        Login();
        Ui.CurrentUnionInfoDialog(1);
        Until(() => World.Find<UnionInfoDialog>() is not null, "the guild");
        var dialog = World.Find<UnionInfoDialog>()!;
        Assert.Equal(("晨风公国", "云朵将军", "3/4", "加入"), (dialog.unionName.Text, dialog.leadName.Text, dialog.memberNumber.Text, dialog.applyButText.Text));
        dialog.ClickApply();
        Until(() => dialog.unionApplyInfo.Text == "已加入", "joining");
        Assert.Equal(("4/4", 4), (dialog.memberNumber.Text, ZUserData.instance!.GetUnionMembers().Count));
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
