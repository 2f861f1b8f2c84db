/*
 * Lets the player switch between the lists of shared castles and upload their own. A click on a
 * signpost goes through Select, which sets CurrentType and calls ShowData; that gets the pages
 * from RCWidgetTools and hands them to the scroll. The posters and the dialog read CostNumber and
 * CurrentType from here.
 */
namespace Keepfall.Game;

/// <summary>The notice board with the castles that players and residents share.</summary>
public sealed class RecommendCastleWidght : ZWidget<RecommendCastleWidght>
{
    List<RCTypeBt> rcTypeBts = [];

    public RCItemShowScroll showScrll = null!;
    public Button upCastleBt = null!;

    /// <summary>The player's cost limit.</summary>
    public int CostNumber { get; private set; }

    public RCType CurrentType { get; private set; } = RCType.None;

    public override void Open()
    {
        base.Open();
        // Set before Select, which leads to the scroll and the posters that need it.
        CostNumber = CastleTables.ShownRules.MaxCost;
        // Without user data the comparison is false, so the hot list opens.
        var isBeginner = ZUserData.instance?.GetMaxWeiWang() < GamePara.gameConfig.GetVal("chengbaotuijian_enter", 0);
        Select(isBeginner ? RCType.System : RCType.Hot);
    }

    /// <summary>
    /// Also run by the filter's toggle and by RCWidgetTools after it has dropped a list.
    /// </summary>
    public void ShowData()
    {
        var type = CurrentType;
        RCWidgetTools.GetCastleDataByType(type, list =>
        {
            // The answer may come after the player has moved to another list.
            if (Destroyed || type != CurrentType) return;
            upCastleBt.Object.Active = type == RCType.EveryWeek;
            showScrll.Load(list, type, CostNumber);
        });
    }

    public void CloseWidget()
    {
        ZSoundTool.PlaySound("Form_Close");
        JRedPointTools.SetBool("CloseRCWidget", true);
        ZUITool.instance?.SkipWidget(SystemType.组件);
    }

    protected override void OnWake()
    {
        base.OnWake();
        topUI!.BackCallBack = CloseWidget;
        upCastleBt.AddListener(RCWidgetTools.UpUseCastleInfoToRecommend, "Btn_SetOn");
        rcTypeBts = Object.FindAllBelow<RCTypeBt>(inactiveToo: true);
        foreach (var sign in rcTypeBts) sign.OnClick += _ => ClickTypeBt(sign);
    }

    protected override void OnStart() => topUI!.Load(SystemType.战塔推荐);

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // The next visit fetches the lists anew.
        RCWidgetTools.ClearAllData();
    }

    void ClickTypeBt(RCTypeBt sign)
    {
        ZSoundTool.PlaySound("Btn_TagSwitch");
        Select(sign.type);
    }

    void Select(RCType type)
    {
        // CurrentType starts as None, so the first call from Open gets through.
        if (type == CurrentType) return;
        CurrentType = type;
        foreach (var sign in rcTypeBts) sign.SetStatus(sign.type == type ? ZButton.Status.Selected : ZButton.Status.UnSelected);
        ShowData();
    }
}
