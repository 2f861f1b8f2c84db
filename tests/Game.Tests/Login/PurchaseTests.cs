/*
 * Follows purchases from the payment panel through the till to the server and back to the client.
 * Order opens the panel and waits for the till, where Pay or Cancel decides; bridge.order_id then
 * names the order for tests that ask about it or pay it again. Coupons reads the server's
 * inventory, while ZUserData holds what the client knows, so tests can check both sides.
 */
using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class PurchaseTests : LoopbackTest
{
    const int SixtyCoupons = 21;

    readonly WXSDKTool bridge;

    public PurchaseTests()
    {
        GameTables.Load();
        bridge = new SceneObject("bridges").Add<WXSDKTool>();
        bridge.Object.Add<WeskelSDKTool>();
        Settings.Set("till_address", Peers.ClientSettings["till_address"]);
        Login();
    }

    /// <summary>
    /// Read inside a transaction on the server, so it doesn't depend on what has reached the
    /// client.
    /// </summary>
    int Coupons => Peers.Server.Transact(realm => realm.GetPlayer(Hub.userId).Inventory.Count(ItemId.Coupon));

    [Fact]
    public void The_till_confirms_an_order_and_the_player_gets_the_goods()
    {
        var till = Order();
        Assert.Equal((0, "一叠点券"), (Coupons, till.goodsName.Text));
        // Before payment the order has no result to give, so the code must not be 0.
        Assert.NotEqual(0, Wait(Hub.manager.Invok("GetPayResult", bridge.order_id)).Code);

        till.Pay();
        // Waits for the client's own count as well, since the server has the goods before the
        // client hears of them.
        Until(() => till.Destroyed && !ZUserData.instance!.WaitCharge && ZUserData.instance.GetUserField(UserDataFieldType.点券) == 60, "the goods");
        Assert.Equal(60, Coupons);
        Assert.Null(World.Find<StatusMask>());
        Assert.Empty(Till.Unconfirmed);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("wxPayBtn")]
    [InlineData("aliPayBtn")]
    public void Either_payment_app_leads_to_the_till(string button)
    {
        var panel = Ui.Open<RePayPanel>()!;
        panel.Load(SixtyCoupons);
        panel.Object.FindAllBelow<Button>().Single(found => found.Object.Name == button).Click();
        Until(() => World.Find<TillDialog>() is not null, "the till");
        World.Find<TillDialog>()!.Pay();
        Until(() => Coupons == 60, "the goods");
        World.RunFor(1, .5);
        Assert.True(panel.Destroyed);
        Assert.Empty(Errors);
    }

    [Fact]
    public void An_order_that_was_paid_before_the_game_closed_is_delivered_once()
    {
        var address = Settings.Text("till_address");
        // Nothing is expected to listen on port 1, so the payment is made but can't be confirmed.
        Settings.Set("till_address", "http://127.0.0.1:1");
        var till = Order();
        till.Pay();
        Until(() => till.Destroyed, "the first attempt");
        // Ends the bridge's routines as closing the game would, so only the next step can deliver
        // the goods.
        bridge.StopRoutines();
        Assert.Equal(0, Coupons);

        Settings.Set("till_address", address);
        WeskelSDKTool.Agree();
        Until(() => Till.Unconfirmed.Length == 0, "the confirmation");
        Assert.Equal(60, Coupons);

        // The same order is paid again: it has to be confirmed, so that it leaves the list, but
        // must add no second 60.
        Till.Pay(bridge.order_id, () => { });
        Until(() => Till.Unconfirmed.Length == 0, "the repeated confirmation");
        Assert.Equal(60, Coupons);
    }

    [Fact]
    public void A_connection_that_is_cut_at_any_moment_buys_once()
    {
        const int Cuts = 6, ThousandCoins = 11;
        Peers.Server.Transact(realm => realm.GetPlayer(Hub.userId).Inventory.Grant(ItemId.Gem, 1000));
        var before = Coins();
        for (var frames = 0; frames < Cuts; frames++)
        {
            var purchase = Hub.manager.Invok("BuyShopItem", ThousandCoins, 2, 1);
            // Runs 0 to 5 frames between the request and the cut, so each round breaks the
            // connection at a different stage of the call.
            for (var frame = 0; frame < frames; frame++) World.RunFrame(0);
            Peers.Drop();
            Until(() => Hub.manager.client.closed, "the drop");
            World.RunFor(1.5, 0.5);
            // The call must still succeed after the cut. Whether or not the server had carried it
            // out before, the total must rise by just 1000 a round, 6000 in all.
            Assert.Equal(0, Wait(purchase).Code);
            Until(() => Wait(Hub.manager.Invok("GetTurntableInfo")).Code == 0, "an answer on the new connection");
        }
        Assert.Equal(before + Cuts * 1000, Coins());

        int Coins() => Peers.Server.Transact(realm => realm.GetPlayer(Hub.userId).Inventory.Count(ItemId.Coin));
    }

    [Fact]
    public void A_payment_that_the_server_never_confirms_ends_in_a_notice()
    {
        Order().Cancel();
        // Tells the client that it has paid although the order was cancelled, so it waits for
        // goods that never come.
        bridge.PaySuccess("");
        Assert.NotNull(World.Find<StatusMask>());
        // The wait must give up within 31 seconds, take its mask away and explain itself in a
        // dialog.
        World.RunFor(31, 1);
        Assert.Null(World.Find<StatusMask>());
        Assert.Equal((Language.Get(488), false, 0), (World.Find<ZGameDialog>()!.contextText.Text, ZUserData.instance!.WaitCharge, Coupons));
    }

    [Fact]
    public void Goods_that_are_confirmed_after_the_wait_still_show()
    {
        var till = Order();
        till.Cancel();
        // Puts the client in the state in which a wait that ran out leaves it, before the payment
        // is confirmed.
        ZUserData.instance!.WaitCharge = false;
        Till.Pay(bridge.order_id, () => { });
        Until(() => ZUserData.instance.GetUserField(UserDataFieldType.点券) == 60 && World.FindAll<PrizeTipItem>().Count > 0, "the goods");
    }

    [Fact]
    public void Made_up_orders_and_goods_are_refused()
    {
        Assert.NotEqual(0, Wait(Hub.manager.Invok("GetPayOrder", 41, "keepfall", 0, null)).Code);
        Till.Pay(Hub.userId + "-0", () => { });
        Until(() => World.Find<ZGameDialog>() is not null, "the refusal");
        // The refused order must also leave the unconfirmed ones, or it would be sent again.
        Assert.Equal(("没有这个订单", 0), (World.Find<ZGameDialog>()!.contextText.Text, Till.Unconfirmed.Length));
    }

    [Theory]
    [InlineData(6, 0)]
    [InlineData(2, -2)]
    public void An_advert_rewards_only_who_watches_it_to_the_end(double seconds, int expected)
    {
        int? code = null;
        bridge.Object.Add<AdSDKTool>().StartRoutine(Watch());
        // Six seconds are enough to be rewarded with code 0; closing after two gives -2.
        World.RunFor(seconds, .1);
        World.Find<AdvertDialog>()!.Close();
        World.RunFor(1, .5);
        Assert.Equal(expected, code);
        Assert.Null(World.Find<AdvertDialog>());

        IEnumerator Watch()
        {
            var advert = new AdSDKTool.ADRequest();
            // The routine goes on only when the advert has ended, so code stays null until then.
            yield return advert;
            code = advert.code;
        }
    }

    TillDialog Order()
    {
        Ui.OpenRePayPanel(SixtyCoupons);
        Until(() => World.Find<TillDialog>() is not null, "the till");
        return World.Find<TillDialog>()!;
    }
}
