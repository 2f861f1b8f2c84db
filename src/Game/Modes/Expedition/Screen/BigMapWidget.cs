/*
 * Runs the expedition map's screen: it sets up the panels when opened, turns clicks into ways,
 * attacks or leaving, and plays back the outcome of a fight. Open loads the parts and starts
 * OpenTask, which shows a pending fight first and then refreshes the map about once a second.
 * Clicks on things arrive at ClickLatticeMap and clicks on the ground at OnBackImageClick; both
 * hand over to findPathPanel, and PlayerMove drives the way. FIGHT_RESULT is static because it has
 * to outlast this screen while the player is in the fight.
 */
using System.Collections;
using System.Numerics;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The screen of the expedition: a continent under blank paper, which takes colour where the player drives.</summary>
public sealed partial class BigMapWidget : ZWidget<BigMapWidget>
{
    /// <summary>Seconds between looks for chests and monsters that have come back.</summary>
    const float ReturnCheck = 1;

    const int AttackHelp = 398;

    /// <summary>The fight to which the player has left the map: "fightStartData" is what he attacks. The fight adds "result" and "prize".</summary>
    [OfPlayer] public static Hashtable? FIGHT_RESULT;

    /// <summary>It was opened from the main screen, not after a fight.</summary>
    public static bool IS_MAIN;

    public BMFIndPathPanel findPathPanel = null!;
    public BigMapFogMask fogMask = null!;
    public BigMapShowCantPassPos showCantPassPos = null!;
    public BigMapTipPanel tipPanel = null!;
    public BigMapPowerInfoController powerInfoController = null!;
    public BigMapPlayer bigMapPlayer = null!;
    public BigMapAirShips airShips = null!;
    public CastleAndExploreInfoController infoController = null!;

    /// <summary>Explains what a siege needs.</summary>
    public Button attackBt = null!;

    /// <summary>The wagon is on its way.</summary>
    public bool playerMoving { get; private set; }

    /// <summary>
    /// Clicks, the wheel, leaving and the periodic refresh all hold back while this is true, so a
    /// flag that stayed set would lock the player in.
    /// </summary>
    public override bool IsBusy => ChangeAnimRunning || playerMoving;

    public override void Open()
    {
        base.Open();
        // Comes before the counters load, so that they start without the spoils, and before
        // OpenTask empties FIGHT_RESULT.
        TakeSpoils();
        Object.MoveFirst();
        topUI?.Load(SystemType.远征);
        topUI?.LoadTicket(UserDataFieldType.特殊英雄碎片);
        showPanel.SetSize(BigMapWidgetTools.MapSize);
        fogMask.Load();
        bigMapPlayer.Load(Player.GetBigMapCurrentPos());
        powerInfoController.Load();
        airShips.Load();
        infoController.Load();
        // A screen that was open already keeps its zoom and place, and gets no second OpenTask
        // loop.
        if (WasOpen) return;
        bigMapScaleSlider.Value = StartZoom;
        // Sets the scale from the slider, here 1 / 1.25 = 0.8, without relying on the assignment
        // to raise Changed.
        ApplyZoom();
        JumpToHeroPos();
        StartRoutine(OpenTask());
    }

    /// <summary>A click on a castle, a chest or a monster.</summary>
    public void ClickLatticeMap(LatticeMapData thing)
    {
        if (IsBusy) return;
        findPathPanel.ClearFindPathTip();
        // The order matters: the main castle leads home before IsOpen is asked, and a held castle
        // switches its yield instead of being offered as a target.
        if (thing.isMain) OnClickBackButton();
        else if (!BigMapWidgetTools.IsOpen(thing.GetPos())) return;
        else if (CastleInfoItem.IsHeld(thing.id)) (tipPanel.TipOf(thing) as BigMapCastleTip)?.SwitchYield();
        else if (thing.latticeMapType == LatticeMapType.Box && BigMapWidgetTools.IsGuarded(thing)) Ui.ShowMessage("请先消灭周围怪物");
        else findPathPanel.SpeicalPathShow(thing);
    }

    /// <summary>Drives along a way that the server has accepted.</summary>
    public void PlayerMove(List<GridPos> way, Dictionary<GridPos, int> costs, Action? MoveOverCallBack)
    {
        playerMoving = true;
        bigMapPlayer.PlayerMove(way, costs, () =>
        {
            // Cleared before the callback, which may start something that IsBusy would refuse.
            playerMoving = false;
            findPathPanel.ClearFindPathTip();
            FlushScrollFunc();
            MoveOverCallBack?.Invoke();
        });
    }

    public void OnClickBackButton()
    {
        if (!IsBusy) StartRoutine(CloseTask());
    }

    public override RewardTarget? TargetOf(PrizeType type) => type switch
    {
        PrizeType.bigmap_tili => bigMapPlayer.tiliController.Target,
        PrizeType.egg => new(topUI?.ticketDisplayTemplate?.Rect, topUI?.ticketToolIconRect, topUI?.ticketToolCountText),
        _ => base.TargetOf(type),
    };

    public override void FlushMoney()
    {
        base.FlushMoney();
        topUI?.FlushTicketCount();
    }

    protected override void OnWake()
    {
        base.OnWake();
        topUI?.BackCallBack += OnClickBackButton;
        // Nothing sells siege tokens.
        topUI?.gainTicketToolBut?.Object.Active = false;
        attackBt.AddListener(static () => Ui.ShowMessage(Language.Get(AttackHelp)));
        bigMapScaleSlider.Changed += BigMapScaleSlider_Changed;
        // Redraws only when the range of cells in view changes, not on each small movement.
        bgController.Moved += _ => FlushWindow(always: false);
        bgController.OnDragBeginEvent += findPathPanel.ClearFindPathTip;
        bgController.OnWheelEvent += OnWheel;
        bgController.OnClickEvent += OnBackImageClick;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        ZUITool.instance?.CloseWaitingMask(ShowMask);
        // Prizes still held back would otherwise stay out of the counters after this screen is
        // gone.
        ZUITool.instance?.newAddPrize2.RemoveAll(held.Contains);
        unlockCastleAnim = false;
    }

    void OnBackImageClick(Vector2 position)
    {
        findPathPanel.ClearFindPathTip();
        // The place is in the map's own unscaled units, so CellAt fits at any zoom.
        if (!IsBusy && Ui.uiCamera.ScreenToLocal(showPanel, position, out var place)) findPathPanel.ClickMask(BigMapWidgetTools.CellAt(place));
    }

    IEnumerator OpenTask()
    {
        yield return null;
        var fight = FIGHT_RESULT;
        // Emptied at once, so that the next opening doesn't show the same fight again.
        FIGHT_RESULT = null;
        if (IS_MAIN || fight is null) Ui.CloseCloudMask();
        else yield return SetFightResultShow(fight);
        while (true)
        {
            yield return new WaitSeconds(ReturnCheck);
            // Skips this round only; the next look comes a second later.
            if (IsBusy) continue;
            FlushScrollFunc();
            showCantPassPos.Flush();
        }
    }

    static IEnumerator CloseTask()
    {
        const float CloudTime = 1;
        if (!Ui.HasOldSkipWidget())
        {
            Ui.OpenCloudMask();
            yield return new WaitSeconds(CloudTime);
        }
        Ui.BackOrHome();
    }
}
