/*
 * Shows a button to the camps from enroll_begin until three days after act_end, with a label for
 * the time to the next phase. Load works both out from server time once per call. A click closes
 * the activity dialog, if there is one, and opens ActivityWidget.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The way from the festival to the two camps, from the sign-up until the results are gone.</summary>
public sealed class CampBanner : Component
{
    const int Day = 24 * 60 * 60, ResultDays = 3;

    public Button button = null!;
    public Label left = null!;

    public void Load()
    {
        var now = GamePara.TimeToTimeStamp(GamePara.GetServerTime());
        Object.Active = Player.enroll_begin <= now && now < Player.act_end + ResultDays * Day;
        // The first time still ahead wins, so the checks must keep the order of the phases.
        left.Text = now < Player.enroll_end ? Until("报名还剩", Player.enroll_end)
            : now < Player.act_begin ? Until("开战还有", Player.act_begin)
            : now < Player.act_end ? Until("还剩", Player.act_end)
            : "看看谁赢了";

        string Until(string what, long end)
        {
            // Minutes are dropped: 93600 seconds give 1天2小时, and the last hour shows 0天0小时.
            var time = TimeSpan.FromSeconds(end - now);
            return $"{what}{time.Days}天{time.Hours}小时";
        }
    }

    protected override void OnWake() => button.AddListener(static () =>
    {
        AllActivityDialog.current?.Close();
        Ui.OpenWidget<ActivityWidget>();
    });
}
