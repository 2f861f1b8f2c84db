/*
 * Shows one chest with its task and decides what a click does. Load keeps the task's id, status
 * and unlock day, and _ClickBox tests them in the same order as the look: bought, unlocked, then
 * status.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A chest of the one-yuan activity, with its task.</summary>
public sealed class OneYuanTopUpRewardItem : Component
{
    const int Pack = 290004, ReadyText = 788, WaitText = 789, UnderWayText = 790, TakenText = 791;

    /// <summary>The "modelid" of each chest.</summary>
    static readonly int[] looks = [1, 1, 2, 2, 3, 3, 4];

    public VStatusController statusController = null!;
    public PrizeChest chest = null!;
    public Label taskText = null!, progressText = null!, unlockText = null!;
    public Button boxBut = null!;

    int _taskId, _status, _taskUnlockDayLater;
    bool _isUnlockDay;

    /// <summary>
    /// Read anew at each use, so a purchase changes what a click does at once, while the look waits
    /// for the next Load.
    /// </summary>
    static bool IsBought => Player.GetUser().GetVal("yiyuan_status", false);

    public void Load(Hashtable data, int index)
    {
        (_taskId, _status) = (data.GetVal("taskid", 0), data.GetVal("status", 0));
        (_isUnlockDay, _taskUnlockDayLater) = (data.GetVal("isUnlockTask", false), data.GetVal("taskUnlockDayLater", 0));
        taskText.Text = data.GetVal("describe", "");
        progressText.Text = $"({data.GetVal("progress", 0)}/{data.GetVal("count", 0)})";
        // Chests past the end of the table take the last look: index 9 gives 4.
        chest.Load(looks[Math.Min(index, looks.Length - 1)]);
        chest.Show(IsBought ? _status : 0);
        // Before the purchase the first chest alone shows as buyable. Afterwards a locked day
        // outranks the status.
        var look = !IsBought ? index == 0 ? "可购买" : "未购买" : !_isUnlockDay ? "未解锁" : _status switch { 0 => "未完成", 1 => "可领取", _ => "已领取" };
        statusController.Apply(look);
        // The wait text doesn't depend on the purchase; a status other than 0 or 1 repeats the
        // look's name.
        unlockText.Text = !_isUnlockDay ? Language.Get(WaitText, _taskUnlockDayLater) : _status switch
        {
            0 => Language.Get(UnderWayText),
            1 => Language.Get(ReadyText),
            _ => look,
        };
    }

    public void _ClickBox()
    {
        if (!IsBought) Ui.OpenRePayPanel(Pack);
        else if (!_isUnlockDay) Ui.ShowMessage(Language.Get(WaitText, _taskUnlockDayLater));
        else if (_status == 0) Ui.ShowMessage(Language.Get(UnderWayText));
        else if (_status == 2) Ui.ShowMessage(Language.Get(TakenText));
        else Player.GetOneYuanTopUpPrize(_taskId, static () => AllActivityDialog.FlushActivityUI(SystemType.一元活动), Object.Rect);
    }

    protected override void OnWake() => boxBut.AddListener(_ClickBox);
}
