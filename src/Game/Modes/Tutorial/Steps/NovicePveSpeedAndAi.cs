using System.Collections;

namespace Keepfall.Game;

/// <summary>Shows the buttons for the speed and for the automatic battle, which is there from now on, and has the player try the latter.</summary>
sealed class NovicePveSpeedAndAi : NoviceBase
{
    public override bool InFight => true;

    /// <summary>The button stays, also for who hasn't pressed it.</summary>
    public override bool OutlivesFight => true;

    public override IEnumerator MainTask()
    {
        GameWidget.instance?.newPveTopUIController?.aiBt.Object.Active = true;
        yield return Until(static () => GameWidget.instance is not null && NewPveManager.pveWorld is { isStop: false }, 30);
        yield return new WaitSeconds(1);
        if (GameWidget.instance?.newPveTopUIController is not { } bar) yield break;
        bar.aiBt.Object.Active = true;
        var resume = PauseWorld();
        yield return Explain(bar.speedUpBt, "我们可以点击加速按钮加快与怪物的战斗。$0$3");
        yield return Explain(bar.aiBt, "我们可以点击自动战斗按钮让角色自己进行战斗，也可以通过再次点击回到手动操作。$0$3");
        yield return Talk("接下来请继续完成战斗吧。$0$3");
        resume();
        Mask(false);
        Canvas.HidePassButton();
        bar.aiBt.PlayAnim(true);
        Change(() => bar.Live()?.aiBt.PlayAnim(false));
        yield return NWaitClickArea(bar.aiBt, static () => NFFight.current is not { fightEnd: false });
        Report(260001);
    }
}
