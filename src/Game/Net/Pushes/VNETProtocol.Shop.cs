/*
 * Completes paid orders on the client and reloads shop data when the server announces a change.
 * PayComplate lets a new order through, asks the server for its result and hands a successful one
 * to TakePurchase. That updates the state of the bought item, records the purchase, shows the
 * prize and removes the waiting masks. The other handlers reload gift or top-up data and do
 * nothing without a player.
 */
using System.Collections;

namespace Keepfall.Game;

public sealed partial class VNETProtocol
{
    /// <summary>The one-yuan offer, which has an activity of its own.</summary>
    const int OneYuanOffer = 290004;

    /// <summary>An order was paid, possibly during an earlier run of the game.</summary>
    static void PayComplate(Hashtable order)
    {
        ZUITool.instance?.ShowMessage("充值到账");
        Log.Info("myOrder///" + HashtableTool.ToJson(order, 0));
        var (number, shopId) = (order.GetVal("game_order", ""), order.GetVal("shop_id", 0));
        // The same order can be pushed again, and shownOrder stops the repeat. It is set before
        // the call, so that a second push arriving ahead of the reply is dropped too.
        if (ZUserData.instance is not { userInfo: not null } player || player.shownOrder == number) return;
        player.shownOrder = number;
        ZServer.instance?.Call("GetPayResult", (code, result) =>
        {
            if (code == 0) TakePurchase(number, shopId, result as Hashtable);
        }, number);
    }

    static void TakePurchase(string number, int shopId, Hashtable? result)
    {
        var player = ZUserData.instance!;
        // The first match wins: id 72 needs no update here, unless the current surprise gift has
        // that id, which reloads the gift instead.
        switch (shopId)
        {
            case OneYuanOffer:
                player.GetUser()["yiyuan_status"] = 1;
                AllActivityDialog.FlushActivityUI(SystemType.一元活动);
                break;
            case var id when id == player.GetSurpriseGiftData().GetVal("id", 0):
                player.FlushSurpriseGift(static () => World.Find<SurprisePanel>()?.Refresh());
                break;
            case >= 70 and <= 75:
                break; // these have no state in the shop
            default:
                player.FlushGiftLocalData(shopId, shopType: 0, lessNuym: 1);
                break;
        }
        WCSystemMessage.RecordWCSystemMessage(SystemMessageType.Buy, GamePara.GetShopNameById(shopId, judgeRMB: true) ?? "", "1");
        player.WaitCharge = false;
        player.FlushPayRebateData();
        ShopWidget.FlushTopUp();
        // A result without a prize table skips only the award screen; the steps around it still
        // run.
        if (result?["prize"] is Hashtable prize) ZUITool.instance?.OpenShowAwardWidget(prize);
        ZUITool.instance?.CloseWaitingMask();
        ZUITool.instance?.HiddenStatusMask();
        MissionWidget.instance?.FlushWarData();
        HeroWidget.instance?.UnlockSkinCallback();
        WXSDKTool.myPaySuccessTask?.Stop();
        WXSDKTool.PaySuccessServer(number, shopId.ToString());
    }

    static void NeedFlushShopGiftDatas() =>
        ZUserData.instance?.FlushDiscountGiftBagDatas(static () => ShopWidget.instance?.FlushTargetPanelDisplay(SystemType.优惠礼包), mask: false);

    /// <summary>There are new triggered gift packs. The home screen opens their dialog by itself.</summary>
    static void NeedFlushChuFaLiBao() => ZUserData.instance?.FlushTriggerGiftBagData(static () => JRedPointTools.SetBool("需要主动弹触发礼包", true), mask: false);

    static void NeedFlushAddPayData() => ZUserData.instance?.UpdateAccumulatedTopupData();
}
