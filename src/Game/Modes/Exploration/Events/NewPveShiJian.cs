/*
 * Runs the dice event from staking to result. ClickItem fills the places through
 * NewPveDialogSelect, Roll sends the filled ones to the server and plays back the throws of its
 * answer, and Leave ends the event without a throw. The server decides the outcome, and the dice
 * only show it. Winnings wait in _prize until Close has faded the panel out. OnWake must run
 * before Load, as it fetches the canvas group that Load fades in.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The dice event: the player stakes fragments and throws dice against the dealer. Who throws more wins the stake.</summary>
public sealed class NewPveShiJian : Component
{
    const int Question = 1200, RollText = 1210, LeaveText = 1211, WonText = 1212, TakeText = 1213, LostText = 1214;

    const string RollMask = "GetExploreEventTouziPrize", LeaveMask = "EndExploreEventTouzi";

    static readonly WaitSeconds pause = new(1);

    public VStatusController statusController = null!;

    /// <summary>The places for the stake.</summary>
    public NewPveShiJianItem[] items = [];

    /// <summary>The player's die, and the dealer's.</summary>
    public NewPveShiJianShaiZi shaiZi1 = null!, shaiZi2 = null!;

    /// <summary>What the dealer says.</summary>
    public Label sayText = null!;
    public Label selectItemLeftBtnText = null!, selectItemRightBtnText = null!, resultBtnText = null!;
    public Skeleton dealer = null!;
    public CountdownLabel timeText = null!;

    CanvasGroup _group = null!;
    List<Prize> _prize = [];

    /// <summary>The dice have been thrown, so the event's end no longer matters.</summary>
    bool _isOver;

    /// <param name="data">The server's record of the event.</param>
    public void Load(Hashtable data)
    {
        statusController.Apply("SelectItem");
        NewPveEventBtn.CountDown(timeText, data, "神秘事件", () =>
        {
            // Once the throws are known, the countdown may run out without cutting off the dice or
            // the result.
            if (!_isOver) Close();
        });
        ZSoundTool.PlaySound("Panel_Open");
        _group.FadeIn();
    }

    /// <summary>Shows what the player has won, once the panel is gone.</summary>
    public void Close()
    {
        // BlocksRaycasts doubles as the mark of an open panel: it is cleared below, so a second
        // call during the fade does nothing and the prizes appear once.
        if (!_group.BlocksRaycasts) return;
        ZSoundTool.PlaySound("Panel_Close");
        _group.BlocksRaycasts = false;
        _group.FadeOut().WhenDone(() =>
        {
            Object.Destroy();
            if (_prize.Count > 0) Ui.ShowPrizeTip(_prize);
        });
    }

    /// <summary>Chooses the fragments of a place.</summary>
    public void ClickItem(NewPveShiJianItem clickItem)
    {
        // Sums what the other places hold, by item, so the dialog offers only the rest: 3 and 2 of
        // one item in two places count as 5. The clicked place is left out because its content is
        // about to be replaced.
        var used = items.Where(item => item != clickItem && item.id != 0).GroupBy(static item => item.id)
            .ToDictionary(static same => same.Key, static same => same.Sum(static item => item.count));
        // The most that one place may hold, by quality from 1 to 4. An entry 2,20 sets the second
        // element to 20. Qualities without a valid entry stay at 0 and aren't offered.
        var most = new int[4];
        foreach (var entry in GamePara.gameConfig.GetVal("pve_event_shaizi", "").Split('|'))
            if (ZMethodTool.Split(entry, ',', 0) is [>= 1 and <= 4 and var quality, var count]) most[quality - 1] = count;
        NewPveDialogSelect.OpenDialog(null, used, most)?.onSubmit += clickItem.Load;
    }

    public void ClickLBtn() => StartRoutine(Masked(RollMask, Roll()));

    public void ClickRBtn() => StartRoutine(Masked(LeaveMask, Leave()));

    protected override void OnWake()
    {
        _group = Get<CanvasGroup>()!;
        sayText.Text = Language.Get(Question);
        (selectItemLeftBtnText.Text, selectItemRightBtnText.Text, resultBtnText.Text) =
            (Language.Get(RollText), Language.Get(LeaveText), Language.Get(TakeText));
        // Each place starts out empty, as id 0 stands for no item.
        foreach (var item in items)
        {
            item.onClick += ClickItem;
            item.Load(0, 0);
        }
    }

    protected override void OnDestroy()
    {
        // If the panel is destroyed while a request runs, Masked doesn't get to close its mask.
        ZUITool.instance?.CloseWaitingMask(RollMask);
        ZUITool.instance?.CloseWaitingMask(LeaveMask);
    }

    IEnumerator Masked(string mask, IEnumerator task)
    {
        Ui.OpenWaitingMask(hiddenCycle: true, mask);
        // The task runs as a routine of its own, so an early exit in it still leads on to closing
        // the mask.
        yield return StartRoutine(task);
        Ui.CloseWaitingMask(mask);
    }

    IEnumerator Roll()
    {
        var stake = items.Where(static item => item.id != 0).Select(static item => new Prize(item.id, item.count)).ToList();
        if (stake.Count == 0)
        {
            Ui.ShowMessage("请先放入道具");
            yield break;
        }
        // The stake travels as pairs of item and count, such as 501,3|502,10.
        var answer = ZServer.instance!.Invok("GetExploreEventTouziPrize", string.Join('|', stake.Select(static prize => $"{prize.itemId},{prize.count}")));
        yield return answer;
        if (answer.code != 0 || answer.data is not Hashtable result) yield break;
        // Sorted by id, so the throws play in order and the last one decides who won.
        var throws = (result.GetValList<Hashtable>("all_reasult_tb") ?? []).OrderBy(static one => one.GetVal("id", 0)).ToList();
        var isWon = throws[^1].GetVal("is_win", 0) == 1;
        _isOver = true;
        if (isWon) _prize = Ui.GetAllPrize(result["prize_tb"] as Hashtable);
        else Player.FlushData(stake);
        statusController.Apply("Playing");
        foreach (var one in throws)
        {
            // Both dice start before either is awaited, so they roll together. The pause leaves
            // time to read the faces before the next throw.
            var (yours, his) = (shaiZi1.Play(one.GetVal("user_num", 0)), shaiZi2.Play(one.GetVal("ai_num", 0)));
            yield return yours;
            yield return his;
            yield return pause;
        }
        if (NewPveWidget.instance is { } screen) yield return screen.ReLoad(flushMap: true);
        sayText.Text = Language.Get(isWon ? WonText : LostText);
        if (!isWon) resultBtnText.Text = "知道了";
        dealer.Play(0, isWon ? "Gethit1" : "win");
        dealer.Queue(0, isWon ? "Standby" : "win", loop: true);
        statusController.Apply(isWon ? "Win" : "Lose");
    }

    IEnumerator Leave()
    {
        var answer = ZServer.instance!.Invok("EndExploreEventTouzi");
        yield return answer;
        if (answer.code != 0) yield break;
        // The screen reloads before Close, because Close ends in destroying the object that this
        // routine runs on.
        if (NewPveWidget.instance is { } screen) yield return screen.ReLoad(flushMap: true);
        Close();
    }
}
