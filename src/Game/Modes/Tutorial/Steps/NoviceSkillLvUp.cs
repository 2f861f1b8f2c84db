/*
 * Guides the player through the grade that unlocks a skill, either the ultimate or one exclusive
 * to the played hero. It leads to the hall, raises the grade, explains the new skill in the panel
 * and closes it.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The grade that brings the played hero a skill of his own.</summary>
sealed class NoviceSkillLvUp : NoviceHall
{
    public override bool CanStart => base.CanStart && CanGradeUp && BringsSkill(Player.GetHeroGrade() + 1);

    static bool BringsSkill(int grade) => grade == GamePara.killSkillUnlockGrade
        || GamePara.GetExclusiveSkillData(Player.GetPlayedHero()).Exists(skill => skill.GetVal("unlock_level", 0) == grade);

    public override IEnumerator MainTask()
    {
        yield return WaitUntilFree();
        yield return Talk("可以升级啦，赶快去提升一下吧！$0$3");
        yield return EnterHall();
        // Tested again because the waits before it leave time for the grade to change.
        if (!CanStart) yield break;
        yield return GradeUp();
        var panel = HeroLvUpPanel.current!;
        yield return Explain(panel.unlockSkillParent, "我记得【{0}】的用法，这是独属于我的力量。$0$3", panel.unlockSkillName.Text);
        yield return CloseGradePanel();
        // The closing hint promises the ultimate, so it is meant only for grades below its unlock.
        if (Player.GetHeroGrade() >= GamePara.killSkillUnlockGrade) yield break;
        yield return Explain(Hall.killSkillBut, "只要继续提升下去，相信很快就能再次使用终结技了。$0$3");
    }
}
