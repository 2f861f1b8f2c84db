using System.Collections;

namespace Keepfall.Game;

/// <summary>Leads to the hall, where the player chooses a second hero.</summary>
sealed class NoviceUnlockHero : NoviceHall
{
    /// <summary>Seconds for the choice, once he looks and once he has begun.</summary>
    const float ChoiceTime = 60;

    public override bool CanStart => MainWidget.instance is not null && Player.heroCount == 1
        && Player.GetAllRoles()!.Exists(static hero => Player.HeroCanUnlock(hero.GetVal("id", 0)));

    public override IEnumerator MainTask()
    {
        yield return WaitUntilFree();
        Call();
        yield return Talk("用这些碎片，可以解锁一个新英雄$0$3");
        Report(950065);
        yield return PressFor<HeroWidget>(MainWidget.instance!.heroBut!);
        yield return Entrance;
        Call();
        Canvas.ShowBreathImage(Hall.heroItemParent);
        yield return Talk("可以使用英雄碎片解锁新的英雄，英雄碎片可以通过段位奖励和主线任务获得$0$3");
        Report(950066);
        Mask(false);
        // The first click already leads on.
        yield return Within(ChoiceTime, static () => Pointer.WentDown(PointerButton.Left));
        Canvas.CloseBreathImage();
        HideHints();
        yield return Within(ChoiceTime, static () => Player.heroCount > 1 || HeroWidget.instance is null);
        yield return Until(Ui.IsAllSCanvasHidden, float.PositiveInfinity);
        if (HeroWidget.instance is not null)
        {
            // Nothing keeps him from playing the new hero first.
            Canvas.ShowFingerPoint(Hall.topUI!.backBT!);
            yield return Wait(new() { IsOver = static () => HeroWidget.instance is null, Guide = this });
            HideHints();
        }
        yield return WaitMainWightShowEnd();
        if (Player.heroCount > 1 && !Player.SystemIsUnlock(SystemType.远征))
        {
            Call();
            yield return Talk("300杯就可以开启城堡玩法啦，让我们继续加油吧$0$3");
        }
        Report(950067);
    }

    static void Call() => ZSoundTool.PlayHeroSound(Player.GetHeroWearSkin(Player.GetPlayedHero()), "hero_played");
}
