using System.Collections;

namespace Keepfall.Game;

/// <summary>Leads from home to the tasks of the first seven days. On the exploration map a finger on their entry is enough.</summary>
sealed class NoviceSevenDay : NoviceWay
{
    public override bool CanStart => MainWidget.instance is not null && GamePara.JudgeActivityOpenByActivitySystemType(SystemType.七日任务);

    public override IEnumerator MainTask()
    {
        if (!CanStart) yield break;
        yield return WaitUntilFree();
        yield return Talk("七日任务系统开启了，去看看吧。$0$1");
        yield return Press(MainWidget.instance!.EntryOf(SystemType.活动)!);
        yield return Until(static () => AllActivityDialog.current is { currentActivityPanel: not null });
        yield return Entrance;
        var festival = AllActivityDialog.current!;
        if (festival.currentActivityPanel is not SevenDayTask)
            yield return PressUntil(festival.ButtonOf(SystemType.七日任务)!, () => festival.currentActivityPanel is SevenDayTask);
        if (festival.currentActivityPanel is not SevenDayTask page) yield break;
        yield return Explain(page.tabs[0].Object.Parent!, "$0$1");
    }
}
