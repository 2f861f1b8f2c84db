namespace Keepfall.Game;

/// <summary>Dialogs for when the player lacks an item or currency.</summary>
public sealed partial class ZUITool
{
    /// <summary>Shows where to get an item. For coupons it opens their purchase dialog instead and returns null.</summary>
    public NeedItemDialog? OpenNeedItemDialog(int itemId, int needCount, Action? clickAction = null)
    {
        if (itemId == ItemId.Coupon)
        {
            OpenMoneySupplyDialog(itemId, needCount, clickAction);
            return null;
        }
        var dialog = Open<NeedItemDialog>();
        dialog?.Load(itemId, needCount, clickAction);
        return dialog;
    }

    /// <summary>Offers coupons if the item is the coupon, otherwise gems.</summary>
    public MoneySupplyDialog? OpenMoneySupplyDialog(int itemId, int needCount, Action? action = null, Action? closeAction = null) =>
        OpenMoneySupplyDialog(itemId == ItemId.Coupon ? MoneySupplyType.点券 : MoneySupplyType.钻石, needCount, action, closeAction);

    /// <param name="action">Runs after a purchase.</param>
    /// <param name="closeAction">Runs when the player closes the dialog without buying.</param>
    public MoneySupplyDialog? OpenMoneySupplyDialog(MoneySupplyType type, int needCount, Action? action = null, Action? closeAction = null)
    {
        if (type == MoneySupplyType.点券 && !Till.IsOpen)
        {
            ShowMessage(Till.ClosedText);
            return null;
        }
        var dialog = Open<MoneySupplyDialog>();
        dialog?.Open(type, needCount, action, closeAction);
        return dialog;
    }

    /// <summary>Offers to buy the missing coins with gems. Without a conversion rate it only shows a toast.</summary>
    public void OpenGemBuyCoinDialog(int needCoin, Action? action = null, Action? closeAction = null)
    {
        if (ZUserData.instance is not { } player) return;
        var rate = GamePara.gemConversionCoinRate;
        if (rate <= 0)
        {
            ShowMessage("金币不足");
            closeAction?.Invoke();
            return;
        }
        var cost = (needCoin + rate - 1) / rate;
        var gems = player.GetUserField(UserDataFieldType.钻石);
        DialogOpen("金币不足,是否花费{0}钻石补齐。".QelFormat(cost), Buy, closeAction, cancelBtn: true);

        void Buy()
        {
            if (gems < cost) GemInsufficientDialog();
            else player.GemBuyCoin(rate * cost, () =>
            {
                player.SubUserField(UserDataFieldType.钻石, cost);
                player.AddUserField(UserDataFieldType.金币, rate * cost);
                action?.Invoke();
            });
        }
    }

    /// <summary>Offers a jump to the gem shop.</summary>
    public void GemInsufficientDialog(Action? closeAction = null)
    {
        const string Gems = "2";
        DialogOpen("钻石不足前往商城购买", () =>
        {
            SkipWidget(SystemType.购买资源, Gems);
            closeAction?.Invoke();
        }, cancelBtn: true, affirmText: "进入商城");
    }
}
