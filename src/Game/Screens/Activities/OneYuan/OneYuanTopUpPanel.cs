/*
 * Shows the one-yuan activity: its dates, the prizes on their stands, and a bar of chests with a
 * task each. Refresh reads the tasks and fills the dates and stands, then FlushAwardBoxShow sets
 * the bar and the chests.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A pack for one yuan unlocks a row of chests. Each day opens the next of them to a task.</summary>
public sealed class OneYuanTopUpPanel : FestivalPage
{
    const int PrizesText = 805;

    public Label activityOnDateText = null!;
    public OneYuanTopUpRewardItem oneYuanTopUpRewardItem = null!;
    public Slider slider = null!;
    public UiRect awardGroup = null!;
    public OneYuanTopUpAwardShowItem[] oneYuanTopUpAwardShowItems = [];

    protected override Func<bool, object?> Data => Player.GetOneYuanTopUpData;

    public override void Refresh()
    {
        // Matches neither null nor an empty list. Closing here also keeps the divisions by
        // tasks.Count below from meeting zero.
        if (Player.GetOneYuanTopUpData() is not { Count: > 0 } tasks)
        {
            Close();
            return;
        }
        var round = GamePara.GetActivityDataBySystemType(currentType);
        activityOnDateText.Text = $"活动时间:{round.showTime:yyyy.MM.dd}—{round.endTime:MM.dd}";
        // Zip ends with the shorter side, so surplus stands or prizes are left out.
        foreach (var (stand, prize) in oneYuanTopUpAwardShowItems.Zip(GamePara.oneYuanTopUpPrizeDatas))
            stand.Load(prize.GetVal("prizeId", 0), prize.GetVal("isHihglight", false));
        FlushAwardBoxShow(tasks);
    }

    public void OpenBoxMore() =>
        Ui.OpenCommonPrizeDialog(GamePara.oneYuanTopUpPrizeDatas.ConvertAll(static prize => prize.GetVal("prizeId", 0)), Language.Get(PrizesText));

    void FlushAwardBoxShow(List<Hashtable> tasks)
    {
        slider.Value = (float)tasks.Count(static task => task.GetVal("isUnlockTask", false)) / tasks.Count;
        foreach (var (index, (chest, task)) in awardGroup.Object.Fill(oneYuanTopUpRewardItem, tasks).Index())
        {
            // The last chest stands at the bar's end. With 7 tasks on 700 units they stand at 100,
            // 200 and so on to 700, and 3 unlocked tasks fill the bar to 3/7, just at the third.
            Prop.AnchoredX.Set(chest.Object.Rect, awardGroup.Size.X / tasks.Count * (index + 1));
            chest.Load(task, index);
        }
    }
}
