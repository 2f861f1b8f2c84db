/*
 * Carries a turn of the wheel from the click to the prize. TurntableModel first asks MayTurn, then
 * gives Turn the callback that starts the pointer; Turn fetches the prize, waits for the
 * animation, shows the award and calls Flush. Throughout, turning blocks further turns, closing
 * and the redraw in Flush.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The day's prize wheel, with the advert rewards beside it.</summary>
public sealed class TurntablePanel : OnceDialog
{
    public TurntableModel TurntableModelObj = null!;
    public ADActivityPanel adverts = null!;
    public CountdownLabel countTime = null!;
    public Label showTime = null!, times = null!;

    int turnsLeft;
    bool turning;

    public void Open()
    {
        adverts.Object.Active = Player.isShowAD;
        adverts.Rewarded += Flush;
        TurntableModelObj.JudgeCanOpenAward += MayTurn;
        TurntableModelObj.GetOpenAwardIndex += show => StartRoutine(Turn(show));
        TurntableModelObj.SetAwardShow(Prize.StrToPrizeList(GamePara.gameConfig.GetVal("turntable_prizes", "")));
        Flush();
        FadeIn();
    }

    /// <summary>Does nothing until a prize that the server has granted was shown.</summary>
    public override void Close()
    {
        if (!turning && !adverts.clicked) base.Close();
    }

    bool MayTurn()
    {
        // Silent during a turn, when the count may already be 0 because of the turn still running.
        if (turnsLeft <= 0 && !turning) Ui.ShowMessage("转盘次数不足");
        return turnsLeft > 0 && !turning;
    }

    void Flush() => Player.GetTurntableInfo(info =>
    {
        // An answer that arrives during a turn is dropped, as it could mark the prize before the
        // pointer gets there; Turn asks again at the end.
        if (!this.IsLive() || turning) return;
        var now = GamePara.GetServerTime();
        turnsLeft = info.GetVal("times", 0);
        times.Text = turnsLeft.ToString();
        var day = Device.OnTheWall(now.Date);
        // A day that starts at midnight on the device's clock reads 00:00:00 to 24:00:00 of one
        // date; one that starts at 08:00 runs to 08:00:00 on the next.
        showTime.Text = day.TimeOfDay == default ? $"{day:yyyy-M-d} 00:00:00 至 {day:yyyy-M-d} 24:00:00"
            : $"{day:yyyy-M-d HH:mm:ss} 至 {day.AddDays(1):yyyy-M-d HH:mm:ss}";
        var reset = now.AddSeconds(info.GetVal("left_time", 0));
        countTime.CountTo(reset, Flush);
        TurntableModelObj.Load(ZMethodTool.Split(info.GetVal("get_list", ""), ',', 0));
        adverts.Load(info.GetVal("get_num", 0), info.GetVal("max_times", 0), reset);
    });

    IEnumerator Turn(Action<int> show)
    {
        Hashtable? won = null;
        // Set before the request, so a second click is refused while the answer is awaited.
        turning = true;
        yield return Player.GetTurntablePrize(answer => won = answer);
        if (won is not null)
        {
            // Flush updates the count only after the animation.
            turnsLeft--;
            show(won.GetVal("index", 0));
            while (TurntableModelObj.Turning) yield return null;
            Ui.OpenShowAwardWidget(won.GetVal<Hashtable>("prize"), TurntableModelObj.Object.Rect);
        }
        // Must be cleared before Flush, whose answer is ignored while it is set; this also frees
        // the wheel when no prize came.
        turning = false;
        Flush();
    }
}
