namespace Keepfall.Game;

/// <summary>The home screen.</summary>
public sealed class MainWidget : ZWidget<MainWidget>
{
    /// <summary>Opens the live fights.</summary>
    public SceneObject? btn_openLive;

    /// <summary>The badge on <see cref="btn_openLive"/>.</summary>
    public SceneObject? img_isShowTVRedTip;

    public NewPveTask? task;

    // What the player can spend.
    public UiRect? img_coinIcon, img_gemIcom, img_buildIcon, img_couponIcon;
    public Label? text_coin, text_gem, text_build, text_coupon;

    // The ways to what he collects.
    public UiRect? skillBut, heroBut, partBut, castleBut, btn_kingOrder;

    /// <summary>What the screen shows by itself when it opens is over.</summary>
    [RunTime] public bool isStartShowEnd = true;

    public override void Open()
    {
        base.Open();
        FlushCoinAndGem();
    }

    /// <summary>Shows the player's money, without what is still on its way to it.</summary>
    public void FlushCoinAndGem()
    {
        if (ZUserData.instance is not { userInfo: not null } || ZUITool.instance is not { } ui) return;
        text_coin?.Text = ui.ShownCount(PrizeType.coin).ToString();
        text_gem?.Text = ui.ShownCount(PrizeType.gem).ToString();
        text_build?.Text = ui.ShownCount(PrizeType.build_goods).ToString();
        text_coupon?.Text = ui.ShownCount(PrizeType.coupon).ToString();
    }

    public override void FlushMoney() => FlushCoinAndGem();

    public override RewardTarget? TargetOf(PrizeType type) => type switch
    {
        PrizeType.coin => Counter(text_coin, img_coinIcon),
        PrizeType.gem => Counter(text_gem, img_gemIcom),
        PrizeType.build_goods => Counter(text_build, img_buildIcon),
        PrizeType.coupon => Counter(text_coupon, img_couponIcon),
        PrizeType.skill => new(skillBut),
        PrizeType.role or PrizeType.skin or PrizeType.exp_goods => new(heroBut),
        PrizeType.plugin => new(partBut),
        PrizeType.castle_exp => new(castleBut),
        PrizeType.war_medal => new(btn_kingOrder),
        _ => null,
    };

    static RewardTarget Counter(Label? text, UiRect? icon) => new(text?.Object.Parent?.Rect, icon, text);
}
