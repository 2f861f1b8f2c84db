/*
 * Checks the jumps by which Ui leads the player from screen to screen. A jump is a SystemType or a
 * text such as 28,3, which ZUITool.ToSkipInfo splits into the system's number and its parameters.
 * SkipWidget just goes there; PushOldAndSkipNewWidget also remembers a place to return to, and
 * BackOldSkipWidget takes the last one remembered. The tests put data into a ZUserData and then
 * compare the open screen, the toasts and the count of waiting masks.
 */
namespace Keepfall.Game.Tests;

public sealed class JumpTests : UiManagerTest
{
    readonly ZUserData player;

    public JumpTests()
    {
        player = new SceneObject("player").Add<ZUserData>();
        player.doubleBossData = [];
    }

    string Open => ZWidgetBase.current?.Name ?? "";

    string[] Toasts => [.. World.FindAll<BubbleTip>().Select(tip => tip.tipText.Text)];

    /// <summary>
    /// The parameter picks kind and cost together: 1 and 2 are 组件 for 金币 or 钻石, 3 is 技能 for 金币. A
    /// missing or unreadable one gives 技能 for 钻石.
    /// </summary>
    [Theory]
    [InlineData("1,1", "组件 金币抽取")]
    [InlineData("1,2", "组件 钻石抽取")]
    [InlineData("33,3", "技能 金币抽取")]
    [InlineData("1", "技能 钻石抽取")]
    [InlineData("1,x", "技能 钻石抽取")]
    public void Parameters_say_what_the_player_wants_there(string jump, string hunt)
    {
        player.SetCollectData([]);
        Ui.SkipWidget(jump);
        Assert.Equal(hunt, $"{CollectWidget.instance!.collectType} {CollectWidget.instance.collectCostType}");
    }

    /// <summary>
    /// One number picks the tab. No parameter, or two of them, leads to tab 1, and a single one
    /// that is no number ends at 0.
    /// </summary>
    [Theory]
    [InlineData(SystemType.商城, "", "每日特惠 1")]
    [InlineData(SystemType.优惠礼包, "2", "优惠礼包 2")]
    [InlineData(SystemType.优惠礼包, "2,9", "优惠礼包 1")]
    [InlineData(SystemType.购买资源, "x", "购买资源 0")]
    public void The_shop_shows_a_panel_and_its_tab(SystemType system, string parameters, string shown)
    {
        var shop = new SceneObject("shop").Add<ShopWidget>();
        foreach (var panel in (SystemType[])[SystemType.每日特惠, SystemType.优惠礼包, SystemType.购买资源])
            shop.BaseItems.Add(new SceneObject("panel", shop.Object).Add(new Panel { systemType = panel }));
        shop.Arrive(system, parameters.Split(',', StringSplitOptions.RemoveEmptyEntries));
        // Single also proves that the other two panels are hidden.
        var open = (Panel)Assert.Single(shop.BaseItems, panel => panel.Object.Active);
        Assert.Equal(shown, $"{open.systemType} {open.Tab}");
    }

    [Fact]
    public void The_way_back_leads_through_all_places_in_reverse()
    {
        player.SetCollectData([]);
        // The first argument is the place to return to, the second the one to open. After both
        // pushes 1,1 lies on top of 世界Boss, so the way back opens CollectWidget first and DBWidget
        // second.
        Ui.PushOldAndSkipNewWidget(SystemType.世界Boss, "1");
        Ui.PushOldAndSkipNewWidget("1,1", SystemType.世界Boss);
        Ui.BackOldSkipWidget();
        Assert.Equal(("CollectWidget", true), (Open, Ui.HasOldSkipWidget()));
        Ui.BackOldSkipWidget();
        Assert.Equal(("DBWidget", false), (Open, Ui.HasOldSkipWidget()));
        // Nothing is remembered any more, and the screen stays as it is.
        Ui.BackOldSkipWidget();
        Assert.Equal("DBWidget", Open);
    }

    [Fact]
    public void Nothing_leads_back_from_home()
    {
        Ui.SkipWidget(SystemType.世界Boss);
        // 好友 leads to MainWidget, and the place handed over for the return is not kept.
        Ui.PushOldAndSkipNewWidget(SystemType.世界Boss, SystemType.好友);
        Assert.Equal(("MainWidget", false), (Open, Ui.HasOldSkipWidget()));
    }

    [Fact]
    public void A_screen_opens_when_all_it_needs_is_there()
    {
        player.SetPurposeCardInfo(null);
        // Only one of the two things the screen needs has come: no screen is open and a waiting
        // mask is up, but the way back is remembered already.
        Ui.PushOldAndSkipNewWidget(SystemType.主界面, SystemType.技能, "100003");
        Wait(1);
        Assert.Equal(("", true, 1), (Open, Ui.HasOldSkipWidget(), ZWaitingMask.OPEN_COUNT));
        // Null is enough to count as arrived. The screen then opens with the jump's parameter as
        // its hero, and the mask goes.
        player.SetFormation(null);
        Wait(.1);
        Assert.Equal(("SkillWidget", 100003, 0), (Open, SkillWidget.instance!.openHeroId, ZWaitingMask.OPEN_COUNT));
    }

    /// <summary>Then the player stays, is told why, and nothing leads back.</summary>
    [Theory]
    [InlineData("20", "先打赢三场")]
    [InlineData("18", "正在寻找对手")]
    [InlineData("15", "活动暂未开放")]
    [InlineData("11", "")]
    public void Some_ways_are_closed(string jump, string reason)
    {
        // The rows differ only in the system they jump to, so tutorial, search and unlock data are
        // all set up together and each system must meet its own obstacle.
        Language.SetLanguageData(new() { [605] = Row(("value_cn", "正在寻找对手")) });
        new SceneObject("tutorial").Add<Novice>();
        new SceneObject("search").Add<MatchSuperDialog>();
        player.systemUnlockDatas[SystemType.锦标赛] = Row(("isUnlock", true));
        player.systemUnlockDatas[SystemType.世界Boss] = Row(("isUnlock", false), ("tipsStr", "先打赢三场"));
        player.systemUnlockDatas[SystemType.公国] = Row(("isUnlock", true), ("pipeilanjie", true));
        Ui.PushOldAndSkipNewWidget(SystemType.主界面, jump);
        Assert.Equal(reason, string.Join(' ', Toasts));
        Assert.Equal(("", false, 0), (Open, Ui.HasOldSkipWidget(), ZWaitingMask.OPEN_COUNT));
    }

    [Fact]
    public void A_guide_may_lead_to_what_is_still_locked()
    {
        player.systemUnlockDatas[SystemType.世界Boss] = Row(("isUnlock", false), ("tipsStr", "先打赢三场"));
        // Unlike PushOldAndSkipNewWidget, SkipWidget passes the lock, and it shows no toast.
        Ui.SkipWidget(SystemType.世界Boss);
        Assert.Equal(("DBWidget", 0, SystemType.世界Boss), (Open, Toasts.Length, Ui.currentOpenWidgetType));
    }

    /// <summary>Guides and offers ask for it as soon as the dialog has closed.</summary>
    [Fact]
    public void Behind_a_closed_dialog_its_screen_is_open_again()
    {
        Ui.SkipWidget(SystemType.世界Boss);
        // Opens over the screen without replacing it, so SystemInFront names it until the canvas
        // is cleared and a frame has run.
        Ui.SkipWidget(SystemType.万能卡);
        Assert.Equal(SystemType.万能卡, Ui.SystemInFront);
        Ui.ClearSCanvas();
        World.RunFrame(0);
        Assert.Equal(SystemType.世界Boss, Ui.SystemInFront);
    }

    /// <summary>
    /// The expected parameters are joined by |, and null means none: "11," has one empty parameter,
    /// 28 has none. An unreadable number becomes system 0; an empty text becomes 32 and is the only
    /// row that logs an error.
    /// </summary>
    [Theory]
    [InlineData("11,", 11, "")]
    [InlineData("28,3,x", 28, "3|x")]
    [InlineData("28", 28, null)]
    [InlineData("abc,1", 0, "1")]
    [InlineData("", 32, null)]
    public void Jumps_are_read_as_tables_write_them(string text, int system, string? parameters)
    {
        var jump = ZUITool.ToSkipInfo(text);
        Assert.Equal(system, (int)jump.systemType);
        Assert.Equal(parameters?.Split('|') ?? [], jump.parameters);
        Assert.Equal(text == "" ? ["不存在跳转系统"] : [], Errors);
    }

    /// <summary>
    /// Records the tab that the shop last chose; Tab is also 0 if SwitchTab was not called.
    /// </summary>
    sealed class Panel : ShopBase
    {
        public int Tab { get; private set; }

        public override void Init() { }

        public override void SwitchTab(int tab) => Tab = tab;
    }
}
