using System.Collections;

namespace Keepfall.Game.Tests;

/// <summary>The local game server carries out what players do with their money and names, and refuses what can't be.</summary>
public sealed class PlayerCallTests : LoopbackTest
{
    [Fact]
    public void Names_and_money_change_by_the_rules()
    {
        GamePara.gemConversionCoinRate = 50;
        (GamePara.RENAME_COST_ITEM_ID, GamePara.RENAME_COST_ITEM_COUNT) = (1000200, [0, 90]);
        GamePara.shopconfig = new() { [1] = Goods(3, 1), [2] = Goods(1, 1), [3] = Goods(2, 1) };
        Login();
        Assert.Equal([0, 0, 1, 1], [Call("ChangeNickName", "云朵"), Call("CheckGemWithCoin", 1000), Call("CheckGemWithCoin", -50), Call("ChangeNickName", "石榴")]);
        // For gems it can be had; there are no coupons, and nobody pays with money here.
        Assert.Equal([1, 0, 1, 1], [Call("BuyShopItem", 1, 3, 1), Call("BuyShopItem", 2, 3, 2), Call("BuyShopItem", 3, 3, 1), Call("BuyShopItem", 2, 3, int.MaxValue)]);

        var record = (Hashtable)Wait(ZServer.instance!.Invok("GetUserData")).Value!;
        Assert.Equal(("云朵", 100 - 20 - 2, 2000 + 20), (record["name"], (int)record["gem"]!, (int)record["coin"]!));
    }

    [Fact]
    public void Guilds_take_players_as_they_say()
    {
        GamePara.UNION_CONFIG = new() { [1] = new() { ["maxmember"] = 4 } };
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
        Assert.Equal(("4/4", 4), (dialog.memberNumber.Text, ZUserData.instance!.unionMembers.Count));
    }

    [Fact]
    public void The_servers_notice_is_shown()
    {
        MainServer.NOTICE_URL = Peers.LoginAddress + "/notices";
        Ui.OpenNoticeDialog();
        Until(() => World.Find<NoticeDialog>() is not null, "a notice");
    }

    static Hashtable Goods(int currency, int price) => new() { ["currency_type"] = currency, ["price"] = price, ["item"] = 1000100, ["count"] = 10 };

    int Call(string method, params object?[] values) => Wait(ZServer.instance!.InvokWithoutDialog(method, values)).Code;
}
