/*
 * Runs the shop's screens with clicks and frames, to see that money and prizes move once and come
 * back when the server refuses. The constructor prepares the draw pools and a wealthy player on
 * the server's side, so a test has to log in after it for the client to see them. Front finds the
 * buttons on the open screens, Make builds a single panel without its screen, and Pass lets frames
 * go by so that answers and animations can arrive. The last test needs no player and only checks a
 * text.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class ShopScreenTests : PlayerTest
{
    public ShopScreenTests()
    {
        AddPools();
        Account.Edit(player =>
        {
            // Enough of each currency that a purchase is not refused for lack of means. The loop
            // below raises the hero's grade three times.
            player.Inventory.Grant([(ItemId.Coin, 50_000), (ItemId.Gem, 5_000), (ItemId.HeroExperience, 1_000), (ItemId.HeroFragment, 50)]);
            player.Get<Standing>().AddPoints(1000);
            for (var grade = 1; grade < 4; grade++) player.Get<Heroes>().RaiseGrade();
        });
    }

    /// <summary>
    /// A case gives the place to jump to, the buttons to press on the way, the button to click
    /// twice, and the call that this may send only once.
    /// </summary>
    [Theory]
    [InlineData("34", "", "deal", "BuyShopItem")]
    [InlineData("39,1", "large-pile", "confirmBut", "BuyShopItem")]
    [InlineData("35,2", "buyBtn", "totalPriceShow", "BuyGift")]
    [InlineData("40", "chest gemBut", "allPrice", "BuyShopItem")]
    [InlineData("1", "", "onceBut", "ChooseSkillPartPrize")]
    public void A_double_click_buys_once(string jump, string way, string button, string call)
    {
        LogIn();
        Ui.SkipWidget(jump);
        Pass(2);
        foreach (var name in way.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            Front(name).Click();
            Pass(1);
        }
        var (answer, calls) = (Server.Answer, 0);
        // Counts the tested call and leaves it unanswered, so the second click falls while the
        // first purchase is still pending. Other calls go on to the previous function.
        Server.Answer = (name, arguments) => name == call && ++calls > 0 ? null : answer(name, arguments);

        // A click on the picture of a deal explains it.
        var target = Front(button).Object;
        // The clicks go to a point on the screen and not to the button itself, so something that
        // the first click puts on top can catch the second. The point is worked out once, before
        // either click.
        var (hand, place) = (new PointerScript(), PointerScript.PlaceOf(target.FindBelow<PriceBtn>()?.Object ?? target));
        hand.Click(place);
        hand.Click(place);
        Pass(.5);
        Assert.Equal(1, calls);
    }

    [Fact]
    public void A_refused_draw_gives_back_what_it_charged()
    {
        LogIn();
        Ui.SkipWidget("1");
        Pass(1);
        var before = State();
        Answers["ChooseSkillPartPrize"] = (-1, "no");
        // The draw charges the gems and moves the countdown at once, before the answer, hence the
        // unequal states. The refusal must restore both and leave the button ready for use.
        CollectWidget.instance!.Draw(10);
        Assert.NotEqual(before, State());
        Pass(2);
        Assert.Equal(before, State());
        Assert.True(Front("tenBut").Object.ActiveInScene);

        (int, int) State() => (Player.GetUserField(UserDataFieldType.钻石), Player.collectPrizeDatas[4].leaveBigAwardCount);
    }

    [Fact]
    public void A_cell_of_the_pass_is_claimed_with_one_call_and_stays_claimable_when_that_fails()
    {
        LogIn();
        // The pass stands at level 2, below the row's 3, so neither cell can be claimed yet.
        Player.SetWarMakeData(new() { ["lv"] = 2, ["wartype"] = 2 });
        Player._SetWarMakeAwardsStatus(new() { ["prize1"] = "2" });
        var row = Make<WarMakeAwardTemp>("pass-level", "pass");
        Hashtable level = new() { ["level"] = 3, ["season"] = 1, ["prizeup"] = "1000100,5|1000200,1", ["prizedown"] = "1000200,1|1000100,2|1000300,3" };
        row.Load(level);
        Assert.Equal((AwardShowType.Not, AwardShowType.Not), (row.awardCommon.status, row.awardAdvance.status));

        // The row keeps this same table, so the change reaches it with FlushStatus and without
        // another Load. The common prize is already taken, and the advanced one can now be
        // claimed.
        level["level"] = 2;
        row.FlushStatus();
        var cell = row.awardAdvance;
        Assert.Equal((AwardShowType.Mask, true, false), (row.awardCommon.status, row.canGetIma.Active, row.awardCommon.downAwardTemp.Object.Active));
        // The third prize goes into the lower place. The advanced side lists three and shows
        // 1000300 there; the common side has two, so its lower place stays hidden.
        Assert.Equal(1000300, cell.downAwardTemp.data!.itemId);

        // The refusal goes first, because the cell must still be claimable for the success that
        // follows. Two clicks in each round may send only one call.
        foreach (var (code, status) in new[] { (-1, AwardShowType.Get), (0, AwardShowType.Mask) })
        {
            Answers["GetWarMakePrize"] = (code, code == 0 ? new Hashtable { ["gem"] = 1 } : "no");
            Server.Came.Clear();
            cell.getBT.Click();
            cell.getBT.Click();
            Pass(.5);
            Assert.Equal((status, "2 2 1 0"), (cell.status, Arguments["GetWarMakePrize"]));
            Assert.Single(Server.Came, "GetWarMakePrize");
        }
    }

    [Fact]
    public void Rebates_are_rounded_up_claimed_once_and_found_by_a_query()
    {
        // Planted before the login. An amount of 650 stands for 6.5 yuan and gives 260 gems, which
        // is 0.4 for each unit.
        Answer("GetPayBackInfo", new List<Hashtable> { new() { ["pay_type"] = 0, ["amount"] = 650 } });
        Answer("GetPayBackPrize", new Hashtable { ["gem"] = 260 });
        LogIn();
        var panel = Make<PayRebatePanel>("PayRebatePanel");
        panel.Open();
        Pass(.5);
        Assert.Equal(("收银台订单标价共6.5元，返还260宝石", false), (panel.PexariAmountText.Text, panel.ZudaAmountText.Object.Active));

        panel.GetBut.Click();
        Pass(.5);
        // Remove returns true only if the claim was sent, and it clears the record, so a second
        // claim would be noticed below. The short proof "x" must not reach the server either.
        Assert.True(Arguments.Remove("GetPayBackPrize"));
        panel.GetBut.Click();
        panel.LumvexPerviousBut.Click();
        Query("x");
        Assert.DoesNotContain(Arguments.Keys, call => call is "GetPayBackPrize" or "UploadUserIdCard");

        Query("unknown");
        Assert.Equal(("unknown 2", true), (Arguments["UploadUserIdCard"], panel.IdentityPanel.Active));

        // The found order has an amount of 1, worth 0.4 gems and so 1 when rounded up. Together
        // with the 260 from before the panel shows 261.
        Answer("UploadUserIdCard",
            new Hashtable { ["prize_tb"] = new Hashtable { ["gem"] = 1 }, ["order_info"] = new Hashtable { ["amount"] = 1, ["status"] = 2 } });
        Query("known");
        panel.LumvexPerviousBut.Click();
        Assert.Equal(("261", true), (panel.gemCount.Text, panel.GetPanel.Active));

        void Query(string proof)
        {
            panel.IdentityInputField.Text = proof;
            panel.QueryRebateBut.Click();
            Pass(.5);
            // A question does not come up for each proof, so it is confirmed only when it is
            // there.
            if (World.Find<ZGameDialog>() is { } question)
                question.Object.FindAllBelow<Label>().Find(label => label.Text == "确认")!.Object.FindAbove<Button>()!.Click();
            Pass(1);
        }
    }

    /// <summary>
    /// 86,584 seconds are one day and 184 seconds, or 3 minutes and 4 seconds. The hours are zero
    /// but follow a day, so they are written as 00; only units ahead of the first one that counts
    /// are left out.
    /// </summary>
    [Theory]
    [InlineData(90, "01分钟30秒")]
    [InlineData(3600, "01小时00分钟00秒")]
    [InlineData(86_584, "01天00小时03分钟04秒")]
    public void A_buff_leaves_out_the_leading_units_that_are_zero(int seconds, string text) =>
        Assert.Equal(text, SpecialChild.TimeText(TimeSpan.FromSeconds(seconds)));

    /// <summary>
    /// Builds the template straight onto the canvas, so a panel or row can be tested without going
    /// through the screen that holds it.
    /// </summary>
    T Make<T>(string template, string folder = "shop") where T : Component =>
        Assets.Load<Template>("ui", folder, template)!.Create(Ui.SCanvas.Object).Get<T>()!;

    /// <summary>
    /// Takes the first button of that name that is active in the scene, searching SCanvas before
    /// ACanvas. First throws if there is none, so a screen that failed to open ends the test here.
    /// </summary>
    Button Front(string name) =>
        new[] { Ui.SCanvas, Ui.ACanvas }.SelectMany(canvas => canvas.Object.FindAllBelow<Button>())
            .First(button => button.Name == name && button.Object.ActiveInScene);

    /// <summary>
    /// Runs 20 frames of 0.05 seconds for each second, so Pass(.5) makes 10 frames.
    /// </summary>
    void Pass(double seconds)
    {
        for (var i = 0; i < seconds * 20; i++) Frame(.05);
    }
}
