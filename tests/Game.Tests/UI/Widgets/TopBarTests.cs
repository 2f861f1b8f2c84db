/*
 * Tests the bar at the top of the screen: the amounts it shows, its slide into place, the energy
 * countdown, the way back from a shop and the tickets. The constructor loads the tables, opens the
 * "top-bar" page and waits a second, so each test starts with the bar at rest. Tests set values on
 * ZUserData through Player, click buttons by name and read the results from the bar or from
 * Toasts.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

public sealed class TopBarTests : WidgetPageTest
{
    readonly SceneObject page;
    readonly CastleChallengeTopUI bar;

    public TopBarTests()
    {
        GameTables.Load();
        page = Open("top-bar");
        bar = page.FindBelow<CastleChallengeTopUI>()!;
        Wait(1);
    }

    static ZUserData Player => ZUserData.instance!;

    static string[] Toasts => [.. World.FindAll<BubbleTip>().Select(tip => tip.tipText.Text)];

    [Fact]
    public void It_shows_what_the_player_owns_and_slides_in_from_above()
    {
        Assert.Equal(("52480", "1860", "320", "4/6", "17/120"),
            (bar.coinText!.Text, bar.gemText!.Text, bar.couponText!.Text, bar.energyText!.Text, bar.exploreTiLiText!.Text));
        var rest = bar.Object.Rect.AnchoredPosition.Y;
        // Opened again while it comes in, it still finds its place.
        bar.Load(SystemType.战塔大作战);
        World.RunFor(.1);
        bar.Load(SystemType.战塔大作战);
        // The second Load starts the slide over: the bar stands exactly one height above its place
        // and upMask is active until it has arrived.
        Assert.Equal((rest + bar.Object.Rect.Size.Y, true), (bar.Object.Rect.AnchoredPosition.Y, bar.upMask!.Active));
        Wait(1);
        Assert.Equal((rest, false), (bar.Object.Rect.AnchoredPosition.Y, bar.upMask!.Active));
    }

    /// <summary>
    /// With 100 s left the countdown hides by itself after about 5 s; with only 3 s left it goes
    /// when the time has run out.
    /// </summary>
    [Theory]
    [InlineData(4, 100, "00:01:39", 4.5, 5.5)]
    [InlineData(4, 3, "00:00:02", 1.5, 3.5)]
    public void The_energy_tells_for_a_while_when_there_is_more(int energy, int seconds, string later, double shown, double gone)
    {
        (Player.CastleChallageEnegy, Player.CastleChallageEnegySeconds) = (energy, seconds);
        Click(page, "showEnergyTimeBt");
        Wait(1);
        Assert.Equal(later, bar.energyTimeText!.Text);
        // Click has already run .1 s and Wait 1 s, so this look comes at shown - .1 and the next
        // one at gone - .1.
        Wait(shown - 1.2);
        Assert.True(bar.energyCountTimeObj!.Active);
        Wait(gone - shown);
        Assert.False(bar.energyCountTimeObj.Active);
    }

    [Fact]
    public void Full_energy_needs_no_countdown()
    {
        // 6 is the upper limit, as "4/6" shows in the first test, so a toast comes in place of the
        // countdown.
        Player.CastleChallageEnegy = 6;
        Click(page, "showEnergyTimeBt");
        Assert.Equal(["体力已满！"], Toasts);
        Assert.False(bar.energyCountTimeObj!.Active);
    }

    [Theory]
    [InlineData("", "23")]
    [InlineData("2", "23,2")]
    public void The_way_back_from_a_shop_leads_to_the_bars_screen(string parameters, string jump)
    {
        bar.Load(SystemType.战塔大作战, parameters);
        Assert.Equal(jump, bar.currentWidget);
        bar.ChangeSkipSystem(SystemType.战塔大作战, "");
        // Load leaves the comma out when there are no parameters, but ChangeSkipSystem keeps it.
        Assert.Equal("23,", bar.currentWidget);
    }

    [Fact]
    public void A_screen_may_delay_the_way_to_a_shop()
    {
        List<Action> waiting = [];
        // The bar hands over the way to the shop as an action. The test only collects these and
        // runs none, so three clicks leave three waiting.
        bar.GoToResSpecialFunc = waiting.Add;
        // Made active so that it can be clicked like the other two.
        bar.addTiLiBT!.Object.Active = true;
        foreach (var button in (string[])["addGemBT", "addCouponBT", "addTiLiBT"]) Click(page, button);
        Assert.Equal(3, waiting.Count);
        Click(page, "hitBT");
        Assert.Equal(["功能未完成"], Toasts);
    }

    [Fact]
    public void Tickets_show_when_a_screen_needs_them()
    {
        Assert.False(bar.ticketDisplayTemplate!.Active);
        Click(page, "ticket");
        Assert.True(bar.ticketDisplayTemplate.Active);
        Click(page, "money");
        Assert.False(bar.coinAndGemParent!.Object.Active);
    }
}
