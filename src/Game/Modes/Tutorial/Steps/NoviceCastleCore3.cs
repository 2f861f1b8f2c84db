using System.Collections;

namespace Keepfall.Game;

/// <summary>The third level of the castle challenge: a barrier on a brick, and how to take a part down for a better one.</summary>
sealed class NoviceCastleCore3 : NoviceCastleCore
{
    const int Tanks = 3, Middle = 1;

    /// <summary>Seconds of the level after which the first monster has to be stopped.</summary>
    const float TankTime = 28;

    protected override int[] Parts => [EnergyTank, Crossbow, BarrierGenerator];

    protected override int LastStep => 140005;

    protected override IEnumerator Lesson()
    {
        Report(140001);
        yield return WaitForStart();
        Hud.AllowCards(static part => part != FloatingBrick);
        yield return PlaceTanks(Tanks, isLate: static () => Level.AllRunTime > TankTime);
        Report(140002);
        Hud.AllowCards(static part => part is not (FloatingBrick or EnergyTank));
        yield return WaitForWave(1);
        yield return Place(BarrierGenerator, 5, 2,
            "来了一个会爆炸的怪物！用屏障生成器来阻止它吧,屏障生成器需要安装在砖块表面！$0$1@<stay>", isLate: () => Waves > 1);
        Report(140003);
        Hud.AllowCards(static part => part != FloatingBrick);
        yield return WaitForWave(2);
        if (Enumerable.Range(0, Tanks).All(IsTaken)) yield return TakeDown(Hud.castleDragRects[Middle, 0]);
        Hud.AllowCards(static _ => true);
        if (Enumerable.Range(0, Tanks).FirstOrDefault(static column => !IsTaken(column), -1) is >= 0 and var free) yield return Place(Crossbow, free, 0);
        Report(140004);
    }

    static bool IsTaken(int column) => CastleCoreWidget.PartAt(Hud.castleDragRects[column, 0]) is not null;

    /// <summary>Has the player choose a part, and press the button beside it.</summary>
    IEnumerator TakeDown(CastleDragRect cell)
    {
        var hud = Hud;
        yield return Talk("下路也来怪物了,快把能量罐拆了换成连射弩！$0$1@<stay>");
        Mask(false);
        hud.AllowCards(static _ => false);
        hud.OnNoviceClickActionEvent = tapped => tapped == cell;
        var stopAsking = Change(() => hud.OnNoviceClickActionEvent = null);
        hud.CanActionPanel = true;
        while (IsTaken(Middle))
        {
            var isChosen = IsChosen();
            GuideTarget next = isChosen ? hud.castleAction_RemoveButton : cell;
            Canvas.ShowFingerPoint(next);
            yield return Wait(new() { IsOver = () => !IsTaken(Middle) || IsChosen() != isChosen, Target = next });
        }
        HideHints();
        stopAsking();

        bool IsChosen() => hud.currentOperationType == CurrentOperationType.ClickPanel;
    }
}
