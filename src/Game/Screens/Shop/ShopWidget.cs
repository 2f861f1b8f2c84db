/*
 * Sells the shop's goods and shows one page at a time, with a tab button for each system that
 * CreateTabs lets through. Open builds the tabs if there are none and then asks for fresh data,
 * whose callbacks refill the page named by _currentSystemType. Arrive picks a page, SwitchPanel
 * hides the others and opens it, and SwitchTab then chooses the tab inside it. The static methods
 * reach the shop through instance and tolerate null, so a purchase can finish without the widget.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;
using static Keepfall.Game.Shopping;

namespace Keepfall.Game;

/// <summary>The shop, with a tab and a page for each kind of goods.</summary>
public sealed class ShopWidget : ZWidget<ShopWidget>, IJumpTarget
{
    const int RankUpPack = 2, TopUpPack = 23;

    public List<ShopBase> BaseItems = [];
    public NewShopWidgetBtn menuItem = null!;
    public SceneObject menuParent = null!;
    public Merchant? merchant;

    /// <summary>Of the pages that are unlocked and have goods.</summary>
    readonly OrderedDictionary<SystemType, NewShopWidgetBtn> menuBtns = [];
    SystemType _currentSystemType;

    /// <summary>Shows what a gift pack holds, and lets the player buy it.</summary>
    public static void ShowLiBaoDialog(Hashtable? data)
    {
        if (data is null) return;
        if (data.GetVal("type", 0) == RankUpPack) Ui.Open<UpRankAwardDialog>()?.Load(data);
        else CheckBuyNumPanel.OpenShopConfirmPanel(CheckBuyNumPanel.OpenType.购买弹窗, null, data);
    }

    /// <summary>Buys a row of "shop_libao": at the till, or for the player's own currencies.</summary>
    /// <param name="prizeTrans">Where currencies fly from.</param>
    public static void BuyGift(Hashtable data, UiRect? prizeTrans = null, int count = 1, int index = 0)
    {
        var (id, type) = (data.GetVal("id", 0), data.GetVal("type", 0));
        // Real money goes to the payment panel and never reaches Bought. Otherwise CanPay has
        // already offered what is missing when it returns false, so no else branch is needed; free
        // goods pass it without a check of the wallet.
        if (PriceTypeOf(data) == PriceType.人民币) Ui.OpenRePayPanel(id);
        else if (CanPay(data, count)) Player.BuyGift(id, count, index, Bought, prizeTrans);

        // Runs as the callback of Player.BuyGift, with the id, type and count captured when the
        // purchase began. Only an answer that carries double_random leads on to the dialogs for
        // choosing cards.
        void Bought(Hashtable? answer)
        {
            Sold();
            WCSystemMessage.RecordWCSystemMessage(SystemMessageType.Buy, data.GetVal("ShopName", ""), count.ToString());
            Player.FlushGiftLocalData(id, type, count);
            if (type == TopUpPack) FlushTopUp();
            if (answer?["double_random"] is not null) CheckBuyNumPanel.OpenInTurn(CheckBuyNumPanel.OpenType.随机卡弹窗, answer);
        }
    }

    /// <summary>After a purchase: fetches what the player has left.</summary>
    public static void Sold()
    {
        FlushWallet();
        instance?.merchant?.Say("多谢惠顾！", "sold");
    }

    /// <summary>
    /// Looks up instance when the answer comes, not when the request starts, so nothing is redrawn
    /// if there is no shop by then.
    /// </summary>
    public static void FlushTopUp() => Player.FlushShopAccumulatedTopup(static () => instance?.FlushTargetPanelDisplay(SystemType.累充礼包));

    public static void RefuseLocked()
    {
        Ui.ShowMessage("暂未开放");
        instance?.merchant?.Say("这件还不能卖给你。", "sorry");
    }

    protected override string OpeningSound => "Panel_Open";

    public override void Open()
    {
        base.Open();
        topUI?.Load(SystemType.商城);
        // Later calls keep the existing buttons, so a system unlocked after the tabs were built
        // gets none from this widget.
        if (menuBtns.Count == 0) CreateTabs();

        // A new day may have begun since the login.
        Player.FlushDiscountGiftBagDatas(Redraw, mask: false);
        Player.FlushRightsAndInterestsData(Redraw, mask: false);
        Player.FlushShopAllFormations(() =>
        {
            Redraw();
            // The answer can come after the widget is gone; without this check its dialogs would
            // open over another screen.
            if (this.IsLive()) ResumeChoices(Player.GetShopAllFormations()!);
        });

        static void Redraw() => instance?.FlushCurrentPanelDisplay();
    }

    public void FlushTargetPanelDisplay(SystemType system) => GetShopPanelItem(system)?.Init();

    public void FlushCurrentPanelDisplay() => FlushTargetPanelDisplay(_currentSystemType);

    public ShopBase? GetShopPanelItem(SystemType system) => BaseItems.Find(panel => panel.systemType == system);

    public void SwitchPanel(SystemType system)
    {
        // Both tests come before any change: an unknown system leaves the current page showing,
        // and choosing the current page again neither refills it nor repeats the greeting.
        if (system == _currentSystemType || GetShopPanelItem(system) is not { } next) return;
        if (_currentSystemType != SystemType.空) ZSoundTool.PlaySound("Btn_TagSwitch");
        _currentSystemType = system;
        foreach (var (type, button) in menuBtns) button.Select(type == system);
        // Hides the old page without having to know which it was; the new one is activated again
        // by its own Open.
        foreach (var panel in BaseItems) panel.Object.Active = false;
        next.Open();
        merchant?.Say(next.greeting, "greet");
    }

    /// <summary>The shop as a whole opens at its first unlocked page. A single parameter chooses the tab of the page.</summary>
    public void Arrive(SystemType system, string[] parameters)
    {
        // A system without a tab counts as locked, except the shop as a whole. Before any tabs
        // exist nothing does, since there is no list to judge by.
        var isLocked = system != SystemType.商城 && menuBtns.Count > 0 && !menuBtns.ContainsKey(system);
        if (isLocked) Ui.ShowMessage(Player.SystemIsUnlock(system) ? Till.ClosedText : Player.GetSystemUnlockInfo(system).GetVal("tipsStr", ""));
        // Falls back to the first tab in the order of show_menu, or to 每日特惠 when there are no
        // tabs. A locked target therefore shows its message and still lands on a page.
        if (isLocked || system == SystemType.商城) system = menuBtns.Keys.FirstOrDefault(SystemType.每日特惠);
        SwitchPanel(system);
        // Runs even if SwitchPanel returned early, so a jump can change the tab of the page
        // already showing. A single "3" gives tab 3, a single parameter without a number gives 0,
        // and none or several give 1.
        GetShopPanelItem(system)?.SwitchTab(parameters.Length == 1 ? parameters.Number() ?? 0 : 1);
    }

    public void OpenTurntable() => Ui.Open<TurntablePanel>()?.Open();

    public void OpenSpecialOffers() => Ui.Open<SpecialOffersDialog>()?.Open();

    protected override void OnWake()
    {
        base.OnWake();
        topUI?.BackCallBack += ClickBack;
        JRedPointTools.AddListenter(FlushRedPoint);
    }

    protected override void OnDestroy()
    {
        // Undoes the registration in OnWake, or red-point changes would go on calling a destroyed
        // widget.
        JRedPointTools.RemoveListenter(FlushRedPoint);
        base.OnDestroy();
    }

    static void ClickBack()
    {
        ZSoundTool.PlaySound("Panel_Close");
        Ui.BackOrHome();
    }

    /// <summary>Offers again what was bought, but not chosen before the game ended.</summary>
    static void ResumeChoices(Hashtable shop)
    {
        // The pack comes first: choose_card is read only when there is no unclaimed pack, so one
        // call opens at most one of the two dialogs.
        if (shop["unclaimed_pack"] is Hashtable pack) CheckBuyNumPanel.OpenShopConfirmPanel(CheckBuyNumPanel.OpenType.随机卡弹窗, null, pack);
        else if (shop.GetVal("choose_card", "") is { Length: > 0 } cards) Ui.OpenShowAwardWidget(new Hashtable { ["choose_card"] = cards });
    }

    void CreateTabs()
    {
        foreach (var system in ZMethodTool.Split(GamePara.gameConfig.GetVal("show_menu", ""), ',', 0).Select(static number => (SystemType)number))
        {
            if (!Player.SystemIsUnlock(system) || GetShopPanelItem(system) is { HasGoods: false }) continue;
            var info = Player.GetSystemUnlockInfo(system);
            var button = menuBtns[system] = menuItem.Object.Copy(menuParent).Get<NewShopWidgetBtn>()!;
            button.Load(info.GetVal("name", ""), system);
            button.icon.Sprite = ZResTool.GetSystemIcon(info.GetVal("icon", ""));
        }
        FlushRedPoint();
    }

    void FlushRedPoint()
    {
        foreach (var (system, button) in menuBtns) button.SetRedPoint(GetShopPanelItem(system)?.HasRedPoint == true);
    }
}
