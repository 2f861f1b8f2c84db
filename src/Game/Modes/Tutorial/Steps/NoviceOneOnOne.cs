/*
 * Takes the player from the exploration map or from home to the rank screen, explains its parts
 * one after another, and ends with the press on the fight button.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Leads home to the cup road, explains it, and into the first duel.</summary>
sealed class NoviceOneOnOne : NoviceBase
{
    public override bool CanStart => MainWidget.instance is not null || NewPveWidget.instance is not null;

    public override IEnumerator MainTask()
    {
        // Who starts from home skips this block, so 290001 is reported only by way of the map.
        if (NewPveWidget.instance is { topUI.backBT: { } back })
        {
            Mask(false);
            yield return Until(Ui.IsAllSCanvasHidden, float.PositiveInfinity);
            yield return Talk("对战系统解锁了，让我们去试一下吧。$0$1");
            yield return PressFor<MainWidget>(back);
            Report(290001);
        }
        yield return WaitMainWightShowEnd();
        yield return PressFor<NewRankWidget>(MainWidget.instance!.fightBut!);
        Report(290002);
        yield return new WaitSeconds(.5f);

        var road = NewRankWidget.instance!;
        yield return Explain(road.road.flag, "赢得战斗会获得杯数，杯数越高代表冒险者实力越强大。$0$1");
        // Without a next stage on the road there is no award icon, and the card is explained
        // instead.
        yield return Explain(road.road.Next?.duanWeiAwardItem.icon ?? (Component)road.card, "提升杯数，不仅可以获得段位奖励，还可以解锁技能和组件。$0$1");
        yield return Explain(road.dayAward, "当杯数超过200杯，每日可以领取一次对战奖励。$0$1");
        yield return Talk("让我们开始一场正式的比试吧。$0$1");
        yield return Press(road.fightBtn);
        Report(290003);
    }
}
