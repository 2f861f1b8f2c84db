namespace Keepfall.Game;

/// <summary>The home screen.</summary>
public sealed partial class MainWidget : ZWidget<MainWidget>
{
    /// <summary>Opens the live fights.</summary>
    public SceneObject? btn_openLive;

    /// <summary>The badge on <see cref="btn_openLive"/>.</summary>
    public SceneObject? img_isShowTVRedTip;

    public NewPveTask? task;

    // What the player can spend, and the stamina with which he explores.
    public UiRect? img_coinIcon, img_gemIcom, img_buildIcon, img_couponIcon, img_power;
    public Label? text_coin, text_gem, text_build, text_coupon, text_power;

    // The ways to what he collects.
    public UiRect? skillBut, heroBut, partBut, castleBut, btn_kingOrder;

    /// <summary>What the screen shows by itself when it opens is over.</summary>
    [RunTime] public bool isStartShowEnd = true;

    public override void Open()
    {
        base.Open();
        if (ZUserData.instance is { userInfo: not null } player) ShowTexts(player);
        FlushCoinAndGem();
    }

    /// <summary>Shows the player's money, without what is still on its way to it.</summary>
    public void FlushCoinAndGem()
    {
        if (ZUserData.instance is not { userInfo: not null } player || ZUITool.instance is not { } ui) return;
        text_coin?.Text = ui.ShownText(PrizeType.coin);
        text_gem?.Text = ui.ShownText(PrizeType.gem);
        text_build?.Text = ui.ShownText(PrizeType.build_goods);
        text_coupon?.Text = ui.ShownText(PrizeType.coupon);
        if (player.exploreTiLi is not null) text_power?.Text = ui.ShownText(PrizeType.explore_tili);
    }

    /// <summary>The button that leads to a system.</summary>
    public UiRect? EntryOf(SystemType system) =>
        Object.FindAllBelow<Button>().Find(button => button.OnClick?.Calls.Any(call => system.Equals(call.Constant)) == true)?.Object.Rect;

    public override void FlushMoney() => FlushCoinAndGem();

    public override RewardTarget? TargetOf(PrizeType type) => type switch
    {
        PrizeType.coin => Counter(text_coin, img_coinIcon),
        PrizeType.gem => Counter(text_gem, img_gemIcom),
        PrizeType.build_goods => Counter(text_build, img_buildIcon),
        PrizeType.coupon => Counter(text_coupon, img_couponIcon),
        PrizeType.explore_tili => Counter(text_power, img_power),
        PrizeType.skill => new(skillBut),
        PrizeType.role or PrizeType.skin or PrizeType.exp_goods => new(heroBut),
        PrizeType.plugin => new(partBut),
        PrizeType.castle_exp => new(castleBut),
        PrizeType.war_medal => new(btn_kingOrder),
        _ => null,
    };

    static RewardTarget Counter(Label? text, UiRect? icon) => new(text?.Object.Parent?.Rect, icon, text);
}
