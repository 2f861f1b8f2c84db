namespace Keepfall.Game;

/// <summary>What the player is offered when he lacks something.</summary>
public sealed partial class ZUITool
{
    const int CouponItem = 1000000;

    /// <summary>Shows where an item is to be had; null for coupons, which are offered at once.</summary>
    public NeedItemDialog? OpenNeedItemDialog(int itemId, int needCount, Action? clickAction = null)
    {
        if (itemId == CouponItem)
        {
            OpenMoneySupplyDialog(itemId, needCount, clickAction);
            return null;
        }
        var dialog = Open<NeedItemDialog>();
        dialog?.Load(itemId, needCount, clickAction);
        return dialog;
    }

    /// <summary>Offers gems, or coupons for those who lack the item of coupons.</summary>
    public MoneySupplyDialog? OpenMoneySupplyDialog(int itemId, int needCount, Action? action = null, Action? closeAction = null) =>
        OpenMoneySupplyDialog(itemId == CouponItem ? MoneySupplyType.点券 : MoneySupplyType.钻石, needCount, action, closeAction);

    /// <param name="action">Runs after a purchase.</param>
    /// <param name="closeAction">Runs when the player leaves without one.</param>
    public MoneySupplyDialog? OpenMoneySupplyDialog(MoneySupplyType type, int needCount, Action? action = null, Action? closeAction = null)
    {
        var dialog = Open<MoneySupplyDialog>();
        dialog?.Open(type, needCount, action, closeAction);
        return dialog;
    }

    /// <summary>Offers to pay with gems for coins that are missing. Where gems buy no coins, the player only hears that he lacks them.</summary>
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

    /// <summary>Shows the way to the shop.</summary>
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
