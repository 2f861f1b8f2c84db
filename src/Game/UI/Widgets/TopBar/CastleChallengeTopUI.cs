namespace Keepfall.Game;

/// <summary>
/// The top bar of many screens: back button, currencies and help. See the kit's top-bar; the screen sets the callbacks and calls <see cref="Load"/>.
/// </summary>
public sealed partial class CastleChallengeTopUI : Component
{
    const float SlideTime = .5f;

    // Which parts the bar shows; showEnemy is the energy counter.
    public bool showEnemy = true, showTip = true, showCoinAndGem = true, showCoupon = true, showDownLine = true, showExploreTiLi;

    /// <summary>Whether the bar slides in from above.</summary>
    public bool showAnim = true;

    /// <summary>Whether the back button plays a sound.</summary>
    public bool isPlaySound = true;

    public Label? coinText, gemText, couponText, ticketToolCountText;
    public UiRect? coinIcoRect, gemIconRect, couponIcoRect, ticketToolIconRect;
    public UiRect? coinAndGemParent, coinParent, gemParent, couponParent;
    public Image? ticketToolIcon;

    /// <summary>Blocks touches while the bar slides in.</summary>
    public SceneObject? upMask;
    public SceneObject? downLine, ticketDisplayTemplate;

    /// <summary>The row of all counters.</summary>
    public UiRect? topShowParent;

    UserDataFieldType _currentDisplayTicket;
    Particles? coinPs, gemPs;

    /// <summary>The jump string that returns here from a shop.</summary>
    public string currentWidget { get; private set; } = "";

    public void Load(SystemType systemType, string paramsStr = "") =>
        _Load(paramsStr.Length == 0 ? ((int)systemType).ToString() : ZUITool.ToSkipStr(systemType, paramsStr));

    public void _Load(string currentWidget)
    {
        this.currentWidget = currentWidget;
        energyCountTimeObj?.Active = false;
        SetEnergy();
        FlushMoney();
        FlushExploreTiLi();
        if (showAnim) SlideIn();
        else upMask?.Active = false;
    }

    public void ChangeSkipSystem(SystemType systemType, string paramsStr) => currentWidget = ZUITool.ToSkipStr(systemType, paramsStr);

    public RewardTarget? TargetOf(PrizeType type) => type switch
    {
        PrizeType.coin => new(coinParent, coinIcoRect, coinText),
        PrizeType.gem => new(gemParent, gemIconRect, gemText),
        PrizeType.coupon => new(couponParent, couponIcoRect, couponText),
        PrizeType.explore_tili when showExploreTiLi => new(exploreTiLi, null, exploreTiLiText),
        _ => null,
    };

    public void FlushMoney()
    {
        if (!showCoinAndGem || ZUITool.instance is not { } ui) return;
        coinText?.Text = ui.ShownCount(PrizeType.coin).ToString();
        gemText?.Text = ui.ShownCount(PrizeType.gem).ToString();
        couponText?.Text = ui.ShownCount(PrizeType.coupon).ToString();
    }

    public void SetCoinAndGemShow(bool show)
    {
        if (show == showCoinAndGem) return;
        showCoinAndGem = show;
        coinAndGemParent?.Object.Active = show;
        FlushMoney();
    }

    /// <summary>Shows how many tickets of a kind the player has.</summary>
    public void LoadTicket(UserDataFieldType ticket)
    {
        _currentDisplayTicket = ticket;
        ticketToolIcon?.Sprite = ZResTool.GetUserFieldSmallIcon(ticket);
        FlushTicketCount();
        ticketDisplayTemplate?.Active = true;
    }

    public void FlushTicketCount() => ticketToolCountText?.Text = ZUserData.instance?.GetUserField(_currentDisplayTicket).ToString() ?? "";

    /// <summary>Refreshes the count only if the bar shows that ticket.</summary>
    public void FlushTicketCount(UserDataFieldType ticket)
    {
        if (ticket == _currentDisplayTicket) FlushTicketCount();
    }

    /// <summary>Turns the glitter on coins and gems on or off.</summary>
    public void SetEffShow(bool show)
    {
        coinPs?.Object.Active = show;
        gemPs?.Object.Active = show;
    }

    /// <summary>Turns the glitter of all bars off, and returns what turns it on again.</summary>
    public static Action StopGlitter()
    {
        var tops = World.FindAll<CastleChallengeTopUI>().ToArray();
        foreach (var top in tops) top.SetEffShow(false);
        return () =>
        {
            foreach (var top in tops) top.Live()?.SetEffShow(true);
        };
    }

    public void SetBackShow(bool show) => backBT?.Object.Parent?.Active = show;

    public void SetThisActive(bool show)
    {
        upMask?.Active = false;
        Object.SetActiveWithCheck(show);
    }

    protected override void OnWake()
    {
        WireButtons();
        if (coinIcoRect is not null) coinPs = ZResTool.ShowEffect("UI_zjm_coinGlow_01", coinIcoRect.Object);
        if (gemIconRect is not null) gemPs = ZResTool.ShowEffect("UI_zjm_gemstone_01", gemIconRect.Object);

        exploreTiLi?.Object.Active = showExploreTiLi;
        hitBT?.Object.Active = showTip;
        showEnergyTimeBt?.Object.Active = showEnemy;
        coinAndGemParent?.Object.Active = showCoinAndGem;
        couponParent?.Object.Active = showCoupon;
        downLine?.Active = showDownLine;
        ticketDisplayTemplate?.Active = false;
    }

    void SlideIn()
    {
        var rect = Object.Rect;
        rect.StopTweens(complete: true);
        var rest = rect.AnchoredPosition.Y;
        rect.SetAnchoredPosY(rest + rect.Size.Y);
        upMask?.Active = true;
        rect.Tween(Prop.AnchoredY, rest, SlideTime).With(Ease.CircOut).WhenDone(() => upMask?.Active = false);
    }
}
