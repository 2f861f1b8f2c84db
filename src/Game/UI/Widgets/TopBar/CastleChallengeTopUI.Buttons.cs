using System.Globalization;

namespace Keepfall.Game;

/// <summary>The bar's buttons and their actions.</summary>
public sealed partial class CastleChallengeTopUI
{
    const int Gems = 2, Coupons = 3;

    public Button? backBT, hitBT, addTiLiBT, addCoinBT, addGemBT, addCouponBT, gainTicketToolBut, ticketToolIconBut;

    // These open the counters' tool-tips.
    public Button? tiLiInfoBT, coinInfoBT, gemInfoBT, couponInfoBT;

    [RunTime] public QelEvent? BackCallBack, TipCallBack;

    /// <summary>If set, receives the jump to a shop as an action to run later; for screens that must finish something first.</summary>
    [RunTime] public QelEvent<Action>? GoToResSpecialFunc;

    void WireButtons()
    {
        backBT?.AddListener(() => BackCallBack?.Invoke(), isPlaySound ? "Form_Close" : "");
        hitBT?.AddListener(Help, "Btn_SetOn");
        showEnergyTimeBt?.AddListener(ShowEnergyTime, "Btn_SetOn");

        Buys(addTiLiBT, () => Leave(static ui => ui.SkipWidget(SystemType.体力购买)));
        Buys(addCoinBT, CoinConversionDialog.OpenCoinConversionDialog);
        Buys(addGemBT, () => Leave(ui => GoToShop(ui, Gems)));
        Buys(addCouponBT, () => Leave(ui => GoToShop(ui, Coupons)));
        gainTicketToolBut?.AddListener(() => ZUserData.OpenUserFieldNeedDialog(_currentDisplayTicket, 1));

        tiLiInfoBT?.AddToolDialogClick(UserDataFieldType.大地图体力);
        coinInfoBT?.AddToolDialogClick(UserDataFieldType.金币);
        gemInfoBT?.AddToolDialogClick(UserDataFieldType.钻石);
        couponInfoBT?.AddToolDialogClick(UserDataFieldType.点券);
        ticketToolIconBut?.AddListener(ExplainTicket, UISoundType.点击打开页签);
    }

    /// <summary>Wires a buy button; it is blocked during the arena's matchmaking.</summary>
    static void Buys(Button? button, Action buy)
    {
        button?.AddListener(() =>
        {
            if (ZUITool.instance is not { } ui || ui.CheckArenaMatchStateTips()) return;
            ZSoundTool.PlaySound("Btn_SetOn");
            buy();
        }, "");
    }

    void ExplainTicket() => ZUITool.instance?.ToolDialog(ZUserData.GetUserFieldToolId(_currentDisplayTicket), ticketToolIconRect!.GetCenterPos());

    void Help()
    {
        if (TipCallBack is { } tell) tell();
        else ZUITool.instance?.ShowMessage("功能未完成");
    }

    void Leave(Action<ZUITool> jump)
    {
        if (GoToResSpecialFunc is { } special) special(Go);
        else Go();

        void Go()
        {
            if (ZUITool.instance is { } ui) jump(ui);
        }
    }

    /// <summary>Within the shop, don't push another entry on the back stack.</summary>
    void GoToShop(ZUITool ui, int resource)
    {
        var page = resource.ToString(CultureInfo.InvariantCulture);
        if (ShopWidget.instance is null) ui.PushOldAndSkipNewWidget(currentWidget, SystemType.购买资源, page);
        else ui.SkipWidget(SystemType.购买资源, page);
    }
}
