/*
 * Counts down how long the idle chest still fills and changes its look on the way. UpdateGuaJi
 * restarts Fill, which either shows the lock and ends, or fetches the start time, ticks every
 * second until the chest is full and then lets it hop. The start time is kept in NewPveMapData,
 * where GetGuaJiPrize reads it to tell the reward dialog how long the chest has been filling.
 * Apply passes on each change of look and switches the hero's show with it.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The idle chest on the map: how long it still fills, and how full it looks.</summary>
public sealed class NewPveGuaJiButton : Component
{
    const string Empty = "HoldOnBox0";
    static readonly WaitSeconds second = new(1), hopGap = new(4);

    public VStatusController statusController = null!;

    /// <summary>Why it is locked.</summary>
    public Label onHookDownText = null!;
    public Label guaJiTimeText = null!;
    public Image guaJiTimeSlider = null!;
    public UiRect chest = null!;

    string? holdOnStatus;
    Routine? _updateHoldOnTime;

    static NewPveWidgetGuaJi? Show => NewPveWidget.instance?.guaJi;

    /// <param name="judgeUnlock">False opens the chest before the player has it, for the tutorial.</param>
    public void GetGuaJiPrize(bool judgeUnlock)
    {
        ZSoundTool.PlayUISound(UISoundType.点击按钮);
        var unlock = Player.GetSystemUnlockInfo(SystemType.关卡挂机宝箱);
        // A missing "isUnlock" counts as locked.
        if (judgeUnlock && !unlock.GetVal("isUnlock", false)) Ui.ShowMessage(unlock.GetVal("tipsStr", ""));
        else NewPveWidget.instance?.OpenOnHookRewardDialog((GamePara.GetServerTime() - NewPveMapData.HOLD_ON_START_TIME).TotalSeconds);
    }

    public void UpdateGuaJi(bool judgeUnlock)
    {
        // Two running loops would both write the time and move the chest.
        StopRoutine(_updateHoldOnTime);
        _updateHoldOnTime = StartRoutine(Fill(judgeUnlock));
    }

    IEnumerator Fill(bool judgeUnlock)
    {
        // Forgetting the last look lets the first Apply through even if the look is the same.
        holdOnStatus = null;
        var unlock = Player.GetSystemUnlockInfo(SystemType.关卡挂机宝箱);
        if (judgeUnlock && !unlock.GetVal("isUnlock", false))
        {
            onHookDownText.Text = unlock.GetVal("lockStr", "");
            Apply("HoldOnBoxLock");
            yield break;
        }
        var request = Player.GetExploreTiLi();
        yield return request;
        // After a failed request the label, slider and look stay as they were until UpdateGuaJi is
        // called again.
        if (request.code != 0 || request.data is not Hashtable record) yield break;
        NewPveMapData.HOLD_ON_START_TIME = GamePara.TimeStampToTime(record.GetVal("start_hold_on_time", 0L));
        var total = GamePara.onHookUpRewardSecondMax;
        while (true)
        {
            // With a total of 1000 and 250 seconds gone, 750 are left and the slider stands at
            // 0.25. The minimum keeps a start ahead of the server's clock from giving more than
            // the total.
            var left = Math.Min(total, total - (int)(GamePara.GetServerTime() - NewPveMapData.HOLD_ON_START_TIME).TotalSeconds);
            guaJiTimeText.Text = TimeSpan.FromSeconds(Math.Max(0, left)).ToString(@"hh\:mm\:ss");
            guaJiTimeSlider.FillAmount = 1 - (float)left / total;
            // With a period of 60 and a total of 1000, the chest looks empty up to second 59,
            // partly filled from 60 and full at 1000.
            Apply(left < 1 ? "HoldOnBox2" : total - left < GamePara.onHookUpRewardSecond ? Empty : "HoldOnBox1");
            if (left < 1) break;
            yield return second;
        }
        while (true)
        {
            // The second run of the yoyo brings the chest back down, so each hop starts from the
            // same height.
            chest.Tween(Prop.AnchoredY, chest.AnchoredPosition.Y + 12, .15f).With(Ease.QuadOut).Repeat(2, LoopKind.Yoyo);
            yield return hopGap;
        }
    }

    /// <summary>The hero shows how the chest fills only while it does.</summary>
    void Apply(string status)
    {
        if (status == holdOnStatus) return;
        holdOnStatus = status;
        statusController.Apply(status);
        if (Show is not { } show) return;
        var isFilling = status is Empty or "HoldOnBox1";
        // Stop puts the hero and the shown item back in place, which hiding the object alone would
        // not do.
        if (show.Object.Active && !isFilling) show.Stop();
        show.Object.Active = isFilling;
        if (!isFilling) return;
        show.ResetTime();
        show.caiJiZhong.Play();
    }
}
