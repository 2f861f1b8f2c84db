/*
 * Turns a click on the expedition's map into a drive of the wagon. ClickMask (for a cell) and
 * SpeicalPathShow (for a thing) put a way into findPathes, and ShowPathTip marks it. A way that is
 * free goes on, directly or through a dialog, to JudgeCanMoveByTili, which compares the stamina,
 * and then to MoveToLattice_OK, which asks the server and starts the wagon. ShowPathTip adds
 * markers without removing earlier ones, so ClearFindPathTip has to run before another way is
 * shown.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Finds and shows the way to what the player has clicked, asks before it gets dear, and has the server accept it.</summary>
public sealed class BMFIndPathPanel : Component
{
    const string MoveMask = "BMFIndPathPanel.MoveToLattice_OK", OutOfReach = "无法到达区域";

    public BMFindPathObject bigMapFindPathTipTemplate = null!, bigMapFindPathTipEndTemplate = null!;

    /// <summary>
    /// The markers on show, by cell. The end marker is among them, though it doesn't come from the
    /// pool.
    /// </summary>
    readonly Dictionary<GridPos, BMFindPathObject> findPathTipDic = [];
    GeneralPool<BMFindPathObject> pathTipPools = null!;
    /// <summary>
    /// Starts with the wagon's own cell and ends with the goal. Empty means no way; a single cell
    /// means that the wagon already stands at the goal.
    /// </summary>
    List<GridPos> findPathes = [];

    /// <summary>The monster that is marked because it is in the way.</summary>
    BigMapMonsterTip? blocker;

    static LatticeMap Map => GamePara.bigmap_lattices;

    static GridPos Here => Player.GetBigMapCurrentPos();

    static BigMapWidget Screen => BigMapWidget.instance!;

    /// <summary>Drives to a cell, or says why not.</summary>
    public void ClickMask(GridPos target)
    {
        if (target == Here) return;
        var range = GamePara.bigMap_moveMaxRange[0];
        // The range is a square, not a count of steps: with a range of 3, a cell 3 across and 3 up
        // is near, though its way takes at least 6 steps.
        var isNear = Math.Abs(target.X - Here.X) <= range && Math.Abs(target.Y - Here.Y) <= range;
        // The target itself must be free, but FindPath may still lead through something that
        // blocks; ShowPathTip finds that out.
        findPathes = isNear && BigMapWidgetTools.CanEnter(target) ? FindPath(target) : [];
        if (findPathes.Count == 0) Ui.ShowMessage(OutOfReach);
        else if (!ShowPathTip()) OpenBigMapCanPassTip(findPathTipDic[target].Object.Rect);
        else
        {
            var price = BigMapWidgetTools.Price(findPathes).Price;
            if (price <= GamePara.bigMap_tiliTip_Threshold) JudgeCanMoveByTili(price);
            else OpenTip(BigMapCollectType.Move, price, findPathTipDic[target].Object.Rect, () => JudgeCanMoveByTili(price));
        }
    }

    /// <summary>Finds the cheapest cell beside something, and offers what can be done there.</summary>
    public void SpeicalPathShow(LatticeMapData thing)
    {
        // The strict search returns null when it finds nothing, and only then does the second one
        // look through chests and monsters.
        findPathes = FindPathBeside(thing, overlook: false) ?? FindPathBeside(thing, overlook: true) ?? [];
        if (findPathes.Count == 0) Ui.ShowMessage(OutOfReach);
        else if (!ShowPathTip()) OpenBigMapCanPassTip((Screen.tipPanel.TipOf(thing)?.Object ?? findPathTipDic[findPathes[^1]].Object).Rect);
        else ShowDialog(thing, BigMapWidgetTools.Price(findPathes).Price);
    }

    public void ClearFindPathTip()
    {
        // During the drive the markers stay, and RemoveFindPathTip takes them away cell by cell.
        if (Screen.playerMoving) return;
        foreach (var marker in findPathTipDic.Values) RetrievePathTip(marker);
        findPathTipDic.Clear();
        blocker.Live()?.ShowSelectFrame(false);
        blocker = null;
    }

    /// <summary>The wagon has reached a cell of the way.</summary>
    public void RemoveFindPathTip(GridPos cell)
    {
        // The marker leaves the dictionary before it shrinks, so a ClearFindPathTip in the
        // meantime can't put it into the pool a second time.
        if (findPathTipDic.Remove(cell, out var marker)) marker.HideAnim().WhenDone(() => RetrievePathTip(marker));
    }

    protected override void OnWake() => pathTipPools = new(() => bigMapFindPathTipTemplate.Copy(Object));

    /// <summary>
    /// The server's answer may still be outstanding, and the mask would otherwise outlast the panel
    /// until it comes.
    /// </summary>
    protected override void OnDestroy() => ZUITool.instance?.CloseWaitingMask(MoveMask);

    /// <summary>A way round whatever blocks, or else one that shows what does.</summary>
    static List<GridPos> FindPath(GridPos target) =>
        BMFIndPathFunc.ALG(Here, target) is { Count: > 0 } way ? way : BMFIndPathFunc.ALG(Here, target, overlook: true);

    /// <summary>The cheapest way to a cell that shares a side with a thing, then the shortest; null if there is none.</summary>
    static List<GridPos>? FindPathBeside(LatticeMapData thing, bool overlook)
    {
        // Exactly one axis may lie within the thing, which drops its own cells and the corners.
        // For a thing of one cell at (4,4), (3,4) stays, while (3,3) and (4,4) go.
        var ways = from cell in thing.Cells(margin: 1)
            where (cell.X >= thing.latticeX && cell.X < thing.latticeX + thing.sizeX) != (cell.Y >= thing.latticeY && cell.Y < thing.latticeY + thing.sizeY)
            where BigMapWidgetTools.CanEnter(cell, overlook)
            let way = BMFIndPathFunc.ALG(Here, cell, overlook)
            where way.Count > 0
            select way;
        // The pair compares the price first and the number of cells only on a tie. MinBy gives
        // null for no ways, on which the caller's ?? relies.
        return ways.MinBy(static way => (BigMapWidgetTools.Price(way).Price, way.Count));
    }

    /// <summary>Marks the way.</summary>
    /// <returns>False if something blocks it.</returns>
    bool ShowPathTip()
    {
        var canPass = true;
        // The first cell is where the wagon stands, so it gets no marker and isn't tested.
        foreach (var cell in findPathes.Skip(1))
        {
            if (!BigMapWidgetTools.CanEnter(cell))
            {
                // canPass is still true only at the first obstacle, so later monsters on the way
                // aren't marked.
                if (canPass && Map.At(cell) is { } thing && Screen.tipPanel.TipOf(thing) is BigMapMonsterTip monster)
                {
                    blocker = monster;
                    monster.ShowSelectFrame(true);
                }
                canPass = false;
                // A blocked cell gets no marker of its own, except the last one: the callers place
                // their dialogs at it.
                if (cell != findPathes[^1]) continue;
            }
            var marker = cell == findPathes[^1] ? bigMapFindPathTipEndTemplate : pathTipPools.Get();
            // canPass stays false after the first obstacle, so each marker behind it shows the
            // other picture.
            marker.Load(cell, canPass);
            findPathTipDic[cell] = marker;
        }
        return canPass;
    }

    void RetrievePathTip(BMFindPathObject marker)
    {
        marker.Object.Active = false;
        // The end marker is the template itself, used again for each way. In the pool it could be
        // handed out as an ordinary marker.
        if (marker != bigMapFindPathTipEndTemplate) pathTipPools.Set(marker);
    }

    void OpenBigMapCanPassTip(UiRect at)
    {
        if (Ui.Open<BigMapCantPassTip>() is not { } tip) return;
        tip.CancelCallBack += ClearFindPathTip;
        tip.Load(at);
    }

    void OpenTip(BigMapCollectType type, int price, UiRect at, Action confirm)
    {
        if (Ui.Open<BigMapCollectDialog>() is not { } tip) return;
        tip.SuccessCallBack += () => confirm();
        tip.CancelCallBack += ClearFindPathTip;
        tip.Load(at, type, price);
    }

    /// <summary>Offers what can be done with a thing, beside which the way ends.</summary>
    void ShowDialog(LatticeMapData thing, int price)
    {
        if (Screen.tipPanel.TipOf(thing) is not { } label) return;
        var isCastle = thing.latticeMapType == LatticeMapType.Castle;
        // A castle costs tokens; the stamina is only for the way.
        var stamina = isCastle ? price : price + thing.ap;
        // The chest's dialog gets the whole stamina, the attack dialog only the way's. With 6 for
        // the way and an ap of 5, Go asks for 11, or for 6 at a castle.
        if (thing.latticeMapType == LatticeMapType.Box) OpenTip(BigMapCollectType.Box, stamina, label.Object.Rect, Go);
        else if (Ui.Open<BigMapAttackDialog>() is { } tip)
        {
            tip.SuccessCallBack += Go;
            tip.CancelCallBack += ClearFindPathTip;
            tip.Load(label.Object.Rect, thing, price);
        }

        void Go()
        {
            // Before the way costs stamina.
            if (isCastle && !BigMapWidget.HasTokens(thing)) ClearFindPathTip();
            else JudgeCanMoveByTili(stamina, () => Screen.Attack(thing));
        }
    }

    /// <summary>
    /// The need can include what the thing at the end costs, so the wagon doesn't set out with
    /// stamina for the way alone.
    /// </summary>
    void JudgeCanMoveByTili(int need, Action? callback = null)
    {
        if (Player.bigMap_PhysicalPower >= need) MoveToLattice_OK(callback);
        else
        {
            ClearFindPathTip();
            Screen.bigMapPlayer.tiliController.HypostheniaTip();
        }
    }

    void MoveToLattice_OK(Action? callback)
    {
        // The wagon already stands beside the thing, so there is nothing to ask the server and the
        // callback runs at once.
        if (findPathes.Count < 2)
        {
            callback?.Invoke();
            return;
        }
        // Held in locals, so that the answer drives the way that was sent even if findPathes has
        // been replaced by then.
        var (way, costs) = (findPathes, BigMapWidgetTools.Price(findPathes).Costs);
        Ui.OpenWaitingMask(name: MoveMask);
        // The cells go out as one flat list of X and Y in turn: (2,3), (2,4) becomes 2, 3, 2, 4.
        ZServer.instance?.CallWithoutDialog("UserMovePos", (code, data) =>
        {
            // Comes before the check for a destroyed panel, so that the mask goes in either case.
            ZUITool.instance?.CloseWaitingMask(MoveMask);
            if (this.Live() is null) return;
            if (code == 0 && data is Hashtable answer)
            {
                BigMapWidgetTools.RecordEndPhysicalPower(answer.GetVal("map_tili", 0));
                BigMapWidgetTools.RecordPathMoveEventDic(answer["event_result_tb"]);
                Screen.PlayerMove(way, costs, callback);
                return;
            }
            ClearFindPathTip();
            Ui.OpenSecondRightDialog("提示!", data?.ToString() ?? "", hiddenCancalBtn: true);
        }, way.SelectMany(static cell => new[] { cell.X, cell.Y }).ToList());
    }
}
