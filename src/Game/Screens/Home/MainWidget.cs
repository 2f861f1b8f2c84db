/*
 * Keeps the home screen in step with the player's data. Open loads the areas through _Load and,
 * unless the screen was open already, starts the entrance coroutine, which covers the screen with
 * a mask while it checks for updates. Later changes to the user record arrive through FlushMoney,
 * which refreshes the counters and the areas that depend on that record. TargetOf and EntryOf tell
 * callers where a prize or a system has its place here. The bound fields are nullable, and most
 * uses simply skip one that is missing.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The home screen. Its template binds the entries to their systems; each area of it is a component that this class loads.</summary>
public sealed partial class MainWidget : ZWidget<MainWidget>
{
    public PlayerLine? playerLine;
    public HomeHero? hero;
    public MWCupAward? cupAward;
    public MWKingOrder? kingOrder;
    public MWTargetSystemContrller? buildings;
    public MainHangUp? mainHangUp;
    public MWBattleAwardTimes? awardTimes;
    public MWUnlockController? unlockController;
    public MainWidgetStartShow? startShow;
    public NewPveTask? task;
    public TriggerPackageBut? triggerPackageBut;

    /// <summary>Opens the live fights.</summary>
    public SceneObject? btn_openLive;

    /// <summary>The badge on <see cref="btn_openLive"/>.</summary>
    public SceneObject? img_isShowTVRedTip;

    public MWWatchTV? watchTV;

    public SceneObject? bindingPhoneBut;
    public Label? worldMessage;

    // The currencies, and the exploration's stamina.
    public UiRect? img_coinIcon, img_gemIcom, img_buildIcon, img_couponIcon, img_power;
    public Label? text_coin, text_gem, text_build, text_coupon, powerCount;

    // Where prizes fly to, and where a won chest flies from.
    public UiRect? skillBut, heroBut, partBut, castleBut, btn_kingOrder, fightBut, levelBut;

    public event QelEvent<MainWidget>? OnClose;

    /// <summary>Whether there is a page of live fights. Without one, its button is hidden.</summary>
    public static bool HasLiveAddress => GamePara.gameConfig.GetVal("live_url", "") != "";

    /// <summary>
    /// Without a user record it stops before anything reads the player's data. When the screen was
    /// open already, the areas are loaded again but the entrance isn't played a second time.
    /// </summary>
    public override void Open()
    {
        base.Open();
        Ui.ClearOldSkipWidget();
        ArenaMatchWidget.LeaveRoom();
        if (ZUserData.instance?.userInfo is null) return;
        Player.RecordLoginTime();
        _Load();
        if (WasOpen) return;
        // An entrance that still runs is stopped first; two at once would work on the same mask
        // and the same isStartShowEnd flag.
        StopRoutine(startShowTask);
        startShowTask = StartRoutine(StartShowTask());
    }

    /// <summary>Shows the player's money, without what is still flying to its counters.</summary>
    public void FlushCoinAndGem()
    {
        if (ZUserData.instance?.userInfo is null || ZUITool.instance is not { } ui) return;
        text_coin?.Text = ui.ShownText(PrizeType.coin);
        text_gem?.Text = ui.ShownText(PrizeType.gem);
        text_build?.Text = ui.ShownText(PrizeType.build_goods);
        text_coupon?.Text = ui.ShownText(PrizeType.coupon);
        // The stamina counter is left alone until the exploration's stamina data is there.
        if (Player.exploreTiLi is not null) mainHangUp?.FlushPower();
    }

    /// <summary>Called whenever the user record has changed.</summary>
    public override void FlushMoney()
    {
        FlushCoinAndGem();
        if (ZUserData.instance?.userInfo is null) return;
        playerLine?.Load();
        cupAward?.Refresh();
        awardTimes?.Load();
        buildings?.UpdateRedTip();
        CheckPhoneBinding();
    }

    /// <summary>Shows the newest line of the world chat.</summary>
    public void GetMessage() => worldMessage?.Text = MainTalkServer.instance?.GetLastTalkMsg() is { } latest
        ? $"<color=#39EECE>{latest.userInfo.GetVal("name", "")}</color>:{ChooseEmojiPanel.AsText(latest.message)}"
        : "当前世界一片静悄悄..";

    /// <summary>The button that leads to a system.</summary>
    public UiRect? EntryOf(SystemType system) => unlockController?.GetUnlockData(system)?.entry.Rect;

    /// <summary>
    /// Currencies and stamina lead to a counter with its text and icon, the other listed types to a
    /// bare button; a skin, for example, flies to heroBut. Null means that this screen has no place
    /// for the type.
    /// </summary>
    public override RewardTarget? TargetOf(PrizeType type) => type switch
    {
        PrizeType.coin => Counter(text_coin, img_coinIcon),
        PrizeType.gem => Counter(text_gem, img_gemIcom),
        PrizeType.build_goods => Counter(text_build, img_buildIcon),
        PrizeType.coupon => Counter(text_coupon, img_couponIcon),
        PrizeType.explore_tili => Counter(powerCount, img_power),
        PrizeType.skill => new(skillBut),
        PrizeType.role or PrizeType.skin or PrizeType.exp_goods => new(heroBut),
        PrizeType.plugin => new(partBut),
        PrizeType.castle_exp => new(castleBut),
        PrizeType.war_medal => new(btn_kingOrder),
        _ => null,
    };

    public void ClickCoin() => Explain(UserDataFieldType.金币, img_coinIcon);

    public void ClickGem() => Explain(UserDataFieldType.钻石, img_gemIcom);

    public void ClickCounpon() => Explain(UserDataFieldType.点券, img_couponIcon);

    public void ClickBuild() => Ui.ToolDialog(ItemId.BuildingMaterial, img_buildIcon!.GetCenterPos());

    public void ClickAddCoin() => CoinConversionDialog.OpenCoinConversionDialog();

    public void ClickAddResource(ResourceType resource) => Ui.SkipWidget(SystemType.购买资源, resource.GetEnumToIndexStr());

    /// <summary>
    /// The dialog is opened for a need of 0, and its title is then replaced by one that names the
    /// item to get.
    /// </summary>
    public void ClickAddBuild() => Ui.OpenNeedItemDialog(ItemId.BuildingMaterial, 0)?.title.Text = "获得" + GamePara.GetToolName(ItemId.BuildingMaterial);

    public void ClickLive()
    {
        // The flag goes together with the badge, because _Load sets the badge from this flag at
        // the next opening.
        Player.isShowTVRedTip = false;
        img_isShowTVRedTip?.Active = false;
        ZUITool.OpenURL(GamePara.gameConfig.GetVal("live_url", ""));
    }

    /// <summary>
    /// One button serves two steps. Without a phone number it opens the code dialog; with one it
    /// asks for consent, naming the reward's count, and then has the server lock the number.
    /// </summary>
    public void _ClickBindingPhone()
    {
        const int Offer = 641;
        if (Ui.CheckMatchStateTips()) return;
        if (Player.PhoneNumber.Length == 0)
        {
            Player.bangdingPhone = true;
            Ui.OpenAuthCodeDialog();
            return;
        }
        var reward = Prize.StrToPrize(GamePara.gameConfig.GetVal("bangding_jiangli", "")!);
        Ui.DialogOpen(Language.Get(Offer, reward.count), () => ZServer.instance?.Call("LockWeskelPhone", (code, data) =>
        {
            if (code != 0) return;
            // Marked only after the server has answered with code 0. CheckPhoneBinding reads this
            // local record, so the button can disappear without waiting for a new one.
            Player.GetUser()["is_weskel_lock"] = true;
            Ui.OpenShowAwardWidget(data as Hashtable);
            // The answer may come after the screen has gone, so the button is refreshed only if
            // the screen still lives.
            this.Live()?.CheckPhoneBinding();
        }));
    }

    protected override void OnStart()
    {
        CreatEff("UI_zjm_coinGlow_01", img_coinIcon);
        CreatEff("UI_zjm_coinGlow_01", img_buildIcon);
        CreatEff("UI_zjm_gemstone_01", img_gemIcom);

        static void CreatEff(string effect, UiRect? icon)
        {
            if (icon is not null) ZResTool.ShowEffect(effect, icon.Object);
        }
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // The entrance closes this mask itself, but only if it gets that far. A screen destroyed
        // earlier would otherwise leave the mask over whatever comes next.
        ZUITool.instance?.CloseWaitingMask(EntranceMask);
        OnClose?.Invoke(this);
    }

    /// <summary>
    /// The target is the label's parent, so the label has to sit directly in its counter. A missing
    /// label gives a target without a rectangle, not a null target.
    /// </summary>
    static RewardTarget Counter(Label? text, UiRect? icon) => new(text?.Object.Parent?.Rect, icon, text);

    /// <summary>
    /// The icon must be bound, since its centre gives the dialog's position.
    /// </summary>
    static void Explain(UserDataFieldType field, UiRect? icon) => Ui.ToolDialog(ZUserData.GetUserFieldToolId(field), icon!.GetCenterPos());

    /// <summary>
    /// Runs at each opening with a user, also when the screen was open already, so whatever is
    /// called here must bear being repeated.
    /// </summary>
    void _Load()
    {
        unlockController?.Init();
        hero?.Load();
        ZSoundTool.SetSoundFadeOut(0);
        WCFriendMessage.GetFriendMessageToLocal();
        // Rooms are requested only while the chat is neither connected nor on its way to be, so
        // reopening the screen doesn't disturb a running connection.
        if (MainTalkServer.instance is { Connected: false, connecting: false }) Player.GetAllChatRoom();
        buildings?.Load();
        kingOrder?.Launch();
        task?.Load();
        triggerPackageBut?.Load(Player);
        watchTV?.Launch();
        btn_openLive?.Active = Player.isShowTV && HasLiveAddress;
        img_isShowTVRedTip?.Active = Player.isShowTVRedTip;
        GetMessage();
        // Also loads the areas that aren't touched above: the player line, the cup award, the
        // award times and the phone button.
        FlushMoney();
        MarqueeDialog.Play();
    }

    /// <summary>
    /// The button shows if the app's channel isn't in the comma-separated list, the system is
    /// unlocked and a step is still to be done. With a number that isn't locked yet it stays; once
    /// is_weskel_lock is true as well, it goes.
    /// </summary>
    void CheckPhoneBinding() => bindingPhoneBut?.Active =
        !GamePara.gameConfig.GetVal("cantshowbangding", "")!.Split(',').Contains(VServer.GetAppChannelId())
        && Player.SystemIsUnlock(SystemType.绑定手机)
        && (Player.PhoneNumber.Length == 0 || !Player.GetUser().GetVal("is_weskel_lock", false));
}
