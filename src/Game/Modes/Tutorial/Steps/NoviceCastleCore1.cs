/*
 * Plays a fixed building lesson: an optional tour of the screen, then tanks, a crossbow and a
 * floating brick in turn. Before each placement, Lesson narrows the selectable cards so that the
 * player can't build ahead of the step. Report marks each finished step, and the routine ends by
 * suggesting spots for further crossbows.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The first level of the castle challenge: what the screen shows, energy tanks, a crossbow, and a floating brick.</summary>
sealed class NoviceCastleCore1 : NoviceCastleCore
{
    protected override int[] Parts => [EnergyTank, Crossbow, FloatingBrick];

    protected override int LastStep => 120007;

    protected override IEnumerator Lesson()
    {
        yield return ExplainScreen();
        Hud.AllowCards(static part => part is not (Crossbow or FloatingBrick));
        yield return WaitForStart();
        yield return Talk("能量罐可以帮我们快速积累材料$0$1@<stay>");
        // A second wave makes this step late, as Waves > 1 is then true; during the first it
        // isn't.
        yield return PlaceTanks(4, isLate: () => Waves > 1);
        Report(120004);
        Hud.AllowCards(static part => part == Crossbow);
        yield return Place(Crossbow, 5, 3, "敌人快来了,用连射弩防御,这种组件需要放在砖块顶部或是地面上$0$1@<stay>");
        Report(120005);
        Hud.AllowCards(static part => part == FloatingBrick);
        yield return Place(FloatingBrick, 4, 2, "安装浮空砖块,可以在它上方摆放攻击组件$0$1@<stay>");
        Report(120006);
        SuggestCrossbows((4, 3), (6, 3));
    }

    /// <summary>The level's start waits for it.</summary>
    static IEnumerator ExplainScreen()
    {
        // Ends without touching anything if there is no start show or it is already over; 120003
        // is then not reported.
        if (CastleCoreStartShow.Current is not { startOver: false } show) yield break;
        show.waitNovice = true;
        // Change hands back the undo: calling start releases the show early, and if the guide ends
        // during the talk the flag is reset all the same.
        var (hud, start) = (Hud, Change(() => show.waitNovice = false));
        var hideFrame = Change(hud.HiddenBreath);
        Report(120003);
        hud.ShowUI(0);
        yield return new WaitSeconds(1);
        (Action Frame, string Line)[] sights = [
            (hud.ShowHPTipBreath, "这里是血条$0$3"), (hud.ShowEnergyTipBreath, "这里是能量条$0$1"), (hud.ShowCastleItemTipBreath, "这里是卡片区域$0$1")];
        foreach (var (frame, line) in sights)
        {
            frame();
            yield return Talk(line);
        }
        hideFrame();
        start();
        Mask(false);
    }
}
