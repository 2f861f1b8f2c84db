using System.Collections;

namespace Keepfall.Game;

/// <summary>Promises the ultimate skill a grade before it opens: in a fight of the exploration by a word, in a duel by a finger on its button.</summary>
sealed class NoviceKillSkillTips : NoviceBase
{
    /// <summary>Seconds for which the finger stays in a duel.</summary>
    const float PointingTime = 6;

    public override bool InFight => true;

    public override bool CanStart => Player.heroGrade == GamePara.killSkillUnlockGrade - 1 && GameWidget.instance is not null;

    public override IEnumerator MainTask()
    {
        if (NewPveManager.pveWorld is { isBreak: false })
        {
            PauseWorld();
            yield return Talk("已经5级了，马上就要解锁我的终结技-惩戒打击了。$0$1", NoviceUseKillSkillTips.SkillName);
            yield return Talk("终结技具有极高的伤害和范围，努力升级吧！$0$1");
            yield break;
        }
        Mask(false);
        Canvas.HidePassButton();
        yield return Until(static () => NFFight.current is { showFinish: true }, 30);
        var button = GameWidget.instance!.downUIController.skillUnique;
        Canvas.ShowFingerPoint(button);
        Ui.ShowMessage($"{GamePara.killSkillUnlockGrade}级解锁终结技");
        var left = PointingTime;
        yield return NWaitClickArea(button, () => (left -= Time.Delta) <= 0);
    }
}
