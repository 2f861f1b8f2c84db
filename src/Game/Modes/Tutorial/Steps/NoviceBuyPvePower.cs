/*
 * Leads the player from the map's stamina bar to the purchase dialog, has him buy once and close
 * it; CanStart keeps the guide back while he can't afford that.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Buys stamina, if the player has the gems.</summary>
sealed class NoviceBuyPvePower : NoviceExploration
{
    public override bool CanStart => Player.SystemIsUnlock(SystemType.体力购买) && NewPveDialogTiLi.CanAfford;

    public override IEnumerator MainTask()
    {
        yield return WaitForMap();
        var bar = Screen.topUI!;
        yield return Explain(bar.exploreTiLi!, "糟了，体力不够了，在野外体力不足可是一件大事。$0$1");
        yield return Talk("但我们可以通过上方按钮快速增加体力。$0$1");
        Report(310001);
        // Goes on only when the dialog exists, since the later steps use its buttons without
        // checking.
        yield return PressUntil(bar.addTiLiBT!, static () => NewPveDialogTiLi.current is not null);
        yield return new WaitSeconds(.5f);
        yield return Talk("体力会随时间自动回复，也可以使用宝石购买。$0$1");
        yield return Press(NewPveDialogTiLi.current!.buyButtonRect);
        Report(310002);
        yield return Talk("体力已经补充好了，继续去冒险吧！$0$1");
        yield return PressUntil(NewPveDialogTiLi.current!.closeBut, static () => NewPveDialogTiLi.current is null);
    }
}
