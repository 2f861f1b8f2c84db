/*
 * Checks when the player is offered to share something, what an idle hero brings home and how
 * treasure hunts are set up. The constructor meets the general conditions for sharing, so that
 * each refusal comes from the condition under test. Offers are observed through the panel that a
 * check opens on the UI manager.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

public class SharingTests : LookupTest
{
    readonly ZUITool ui;

    public SharingTests()
    {
        ui = UiContent.CreateManager();
        Parameters(("share_limit", "3000"), ("share_meiri", "5"), ("share_zhanta", "5,10"));
        User(("weiwang", 0));
        Player.isShare = true;
        Player.systemUnlockDatas[SystemType.分享] = new() { ["isUnlock"] = true };
    }

    /// <summary>
    /// Runs one check and returns the type of the panel it opened, or null. The old panel is
    /// removed first, as it would otherwise pass for a new offer. Writing the present time into
    /// share_info does not hold back the first offer of a day.
    /// </summary>
    ShareType? Offered(Action check)
    {
        ui.mySharePanel = null;
        Player.userInfo?["share_info"] = GamePara.GetServerTimeTick();
        check();
        return ui.mySharePanel?.shareType;
    }

    [Fact]
    public void Good_players_are_asked_once_a_day_of_the_server()
    {
        // The order matters, because an offer uses up the day for both checks, while a refusal
        // does not. A peak of 2999 misses share_limit, and 6 wins in a row are not the 5 of
        // share_meiri. Just after midnight, 61 minutes after the start, the offer returns, so the
        // date counts and not 24 hours.
        At("2031-03-01 23:00");
        User(("weiwang", 10), ("maxweiwang", 2999), ("continuewin", 5));
        Assert.Null(Offered(GamePara.CheckAndShowUserInfoShare));
        User(("weiwang", 10), ("maxweiwang", 3000), ("continuewin", 6));
        Assert.Null(Offered(GamePara.CheckBattleCountUserinfoShare));
        User(("weiwang", 10), ("maxweiwang", 3000), ("continuewin", 5));
        Assert.Equal(ShareType.个人详情分享, Offered(GamePara.CheckBattleCountUserinfoShare));
        Assert.Null(Offered(GamePara.CheckAndShowUserInfoShare));
        At("2031-03-02 00:01");
        Assert.Equal(ShareType.个人详情分享, Offered(GamePara.CheckAndShowUserInfoShare));
    }

    [Fact]
    public void Some_castle_levels_are_worth_showing()
    {
        Player.SetCastleDatas(new[] {
            new System.Collections.Hashtable { ["castle_type"] = 1, ["level"] = 4, ["is_castle"] = 2,
                ["castle2"] = "[{\"id\":7000}]", ["castle_skin2"] = 179001 } });
        // Level 7 is not in share_zhanta and opens nothing. The panel gets the parts, the level
        // and the skin, in that order.
        Assert.Null(Offered(() => GamePara.CheckCastleUpgradeShare(7)));
        Assert.Equal(ShareType.战塔界面分享, Offered(() => GamePara.CheckCastleUpgradeShare(10)));
        Assert.Equal([4, 179001], ui.mySharePanel!.parameters[1..]);
        Assert.Equal([7000], Ids((List<Hashtable>)ui.mySharePanel.parameters[0]!));
        // While a PartWidget is in the scene, its level 9 is shown instead of the stored 4. The
        // offer also comes twice without moving the clock, so the daily limit does not hold here.
        new SceneObject("editor").Add<PartWidget>().castleLv = 9;
        Assert.Equal(ShareType.战塔界面分享, Offered(() => GamePara.CheckCastleUpgradeShare(10)));
        Assert.Equal(9, ui.mySharePanel!.parameters[1]);
    }

    [Fact]
    public void The_furthest_stage_tells_what_heroes_bring_home()
    {
        Tables(("pve_stone_info", "[{'id':'1_1_1','guaji_prize':'1000100,120|1000180,3|1000160,1.5'},{'id':'2_1_1','guaji_prize':'1000100,7'}]"));
        // The lookup throws while exploreTiLi is not set. Once it is there without max_stone_id,
        // the first stage, 1_1_1, is used; the main widget leaves out 1000180.
        Assert.Throws<InvalidOperationException>(GamePara.GetCurrentOnHookReward);
        Player.exploreTiLi = [];
        Assert.Equal([(1000100, 120), (1000160, 1.5f)], GamePara.GetMainWidgetShowOnHookReward().Select(prize => (prize.id, prize.count)));
        Player.exploreTiLi["max_stone_id"] = "2_1_1";
        Assert.Equal(7, Assert.Single(GamePara.GetCurrentOnHookReward()).count);
    }

    [Fact]
    public void A_treasure_hunt_ends_with_its_rarest_guaranteed_prize()
    {
        Parameters(("choujiang_type", "1,2"));
        Tables(("jiangchi_conf", "[{'type':1,'special':60},{'type':1,'special':0},{'type':2},{'type':1,'special':10}]"));
        GamePara.InitCollectData();
        var hunt = Assert.Single(Player.collectPrizeDatas).Value;
        // The highest special of type 1, 60, ends the round, and the lower 10 becomes a small
        // prize, while 0 is no guarantee. Type 2 has no such row, so it gets no hunt, a count of 0
        // and a logged error.
        Assert.Equal((60, 60, 0), (hunt.maxRoundCount, GamePara.GetCollectMustCount(1), GamePara.GetCollectMustCount(2)));
        Assert.Equal([10], Ids(hunt._smallPrizeDatas, "special"));
        Assert.Equal(["jiangchi_conf has no guaranteed prize of type 2"], Errors);
    }
}
