/*
 * Locks the ultimate button once the exploration fight is running, then unlocks it before the
 * player's eyes and explains the button and its anger, with the world paused from the unlocking to
 * the end.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Unlocks the button of the ultimate skill in a fight of the exploration, and explains it.</summary>
sealed class NoviceKillSkillFight : NoviceBase
{
    public override bool InFight => true;

    public override bool CanStart => GameWidget.Hero is { } hero && hero.formation.rolelv >= GamePara.killSkillUnlockGrade;

    public override IEnumerator MainTask()
    {
        yield return Until(static () => GameWidget.instance is not null && NewPveManager.pveWorld is { isStop: false });
        var button = GameWidget.instance!.downUIController.skillUnique;
        button.statusController.Apply("初始状态");
        button.SetLockStatus();
        // Kept so that it can be run below, right after the unlocking has been shown and before
        // the explanation.
        var unlock = Change(button.SetUnlockStatus);
        yield return new WaitSeconds(1);
        var resume = PauseWorld();
        yield return button.ShowUnlock();
        unlock();
        yield return Explain(button, "每个英雄都有单独的终结技能，无需装备解锁后即可使用。$0$1");
        button.ShowAngerMax();
        var dim = Change(button.HideAngerMax);
        yield return Explain(button, "终结技能的释放需要通过伤害与承伤获得怒气值来使用。$0$1");
        dim();
        resume();
    }
}
