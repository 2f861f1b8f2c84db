/*
 * Takes the player to the hall to raise the taught cards, then back to the map for task prizes and
 * the next two monsters. CanStart needs just one card that can be raised, so MainTask checks each
 * again in its turn. _WaitLvUpAndCloseDialog carries out a single level-up, and ShowMonsterAward
 * is passed to the elite fight as its advice.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The first levels of the first cards.</summary>
sealed class NoviceAssembleSkill : NoviceHall
{
    /// <summary>
    /// Opened is reported when the card's dialog is up, Raised when it has closed again; a skipped
    /// card reports neither.
    /// </summary>
    static readonly (int Skill, int Opened, int Raised)[] lessons = [(20010, 220005, 220006), (20032, 220007, 220008)];

    const string Next = "4", Elite = "5";

    public override bool OutlivesFight => true;

    public override bool CanStart =>
        base.CanStart && Player.SystemIsUnlock(SystemType.技能升级) && Array.Exists(lessons, static lesson => _JudgeSkillCanLvUp(lesson.Skill));

    static bool _JudgeSkillCanLvUp(int skillId) => CardState.OfSkill(skillId) is { Owned: true, CanLevelUp: true };

    public override IEnumerator MainTask()
    {
        yield return WaitUntilFree();
        yield return Talk("技能升级开启了，我们去看看。$0$1");
        yield return EnterHall(220002);
        // A card's level can't pass the heroes' grade, as the line spoken below says, so the grade
        // is raised first.
        if (Player.GetHeroGrade() == 2 && CanGradeUp)
        {
            yield return GradeUp(220003);
            yield return CloseGradePanel();
            yield return Talk("技能等级最高与英雄等级持平，现在我们去升级一下技能吧！$0$1");
        }
        yield return SwitchSkillWidget();
        Report(220004);
        var isFirst = true;
        foreach (var (skill, opened, raised) in lessons)
        {
            // Raising the first card costs gold and may leave too little for the second.
            if (!_JudgeSkillCanLvUp(skill) || GetSkillItemById(skill) is not { } card) continue;
            // The introduction comes with the first card that is really raised, even if that is
            // the second of the list.
            if (isFirst)
            {
                yield return Talk("提升技能需要同类卡片和一定数量的金币。$0$3");
                yield return Talk("现在我们升级一个技能试试看！$0$3");
            }
            isFirst = false;
            yield return PressUntil(card, static () => SkillInfoDialog.current is not null);
            Report(opened);
            yield return _WaitLvUpAndCloseDialog(skill);
            Report(raised);
        }
        yield return Leave();
        Report(220009);
        yield return GoToMap();
        yield return GetTaskPrize();
        Report(220010);
        yield return GetTaskPrize();
        Report(220011);
        // A monster that is gone is passed over; without the elite, the guide ends here and 250001
        // isn't reported.
        if (MonsterOf(Next) is not null) yield return FightMonster(Next);
        if (MonsterOf(Elite) is null) yield break;
        yield return Talk("前面是一只精英怪，精英怪的难度要高于普通怪物，让我们去会会他。$0$1");
        yield return FightMonster(Elite, advice: ShowMonsterAward);
        yield return GetTaskPrize();
        Report(250001);
    }

    static IEnumerator ShowMonsterAward()
    {
        var prizes = Find<NewPveDialogMonster>()!.prizeParent;
        // Without a tile of skill fragments, the whole prize list is pointed at.
        var fragments = prizes.FindAllBelow<AwardTemp>().Find(static tile => tile.data is { type: PrizeType.skill_sp });
        return Explain(fragments?.Object ?? prizes, "通关精英怪物后可获得随机数量的技能碎片。$0$1");
    }

    /// <summary>The player looks at the new level for as long as he likes.</summary>
    IEnumerator _WaitLvUpAndCloseDialog(int skill)
    {
        var level = CardState.OfSkill(skill).Level;
        yield return Press(SkillInfoDialog.current!.lvUpBtn);
        // Waits for the panel as well as the level, because the next step uses the panel's button.
        yield return Until(() => CardState.OfSkill(skill).Level > level && SkillLvUpPanel.current is not null);
        yield return LetClose(SkillLvUpPanel.current!.maskBtn, static () => SkillLvUpPanel.current is null);
        // Without enough for another level it closes by itself.
        yield return Entrance;
        if (SkillInfoDialog.current is { } dialog) yield return PressUntil(dialog.closeBtn, static () => SkillInfoDialog.current is null);
    }
}
