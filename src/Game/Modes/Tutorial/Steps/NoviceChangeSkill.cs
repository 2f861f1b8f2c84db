/*
 * Guides the player from the map or home into the hall, upgrades the hero if the third slot is
 * still closed, and has new skills dragged into the deck. Each stage checks the current state
 * first, so a player who already has the grade or a full deck skips it.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>New cards for the deck, as soon as it has a third slot.</summary>
sealed class NoviceChangeSkill : NoviceHall
{
    /// <summary>The third main slot, and a card whose mark tells its use.</summary>
    const int Third = SkillDeck.FirstMerge - 1, Marked = 20010;

    public override bool CanStart => base.CanStart && (HasThirdSlot || CanGradeUp);

    static bool HasThirdSlot => Player.GetHeroGrade() >= SkillDeck.GradeThatOpens(Third);

    public override IEnumerator MainTask()
    {
        yield return WaitUntilFree();
        // A finished main task also sends a player at home to the map, to collect its prize before
        // the upgrade.
        if (fromMap || MainWidget.instance is { task.status: NewPveTask.Done })
        {
            yield return GoToMap();
            yield return GetTaskPrize();
            Report(270001);
        }
        yield return EnterHall();
        if (!HasThirdSlot && CanGradeUp)
        {
            yield return GradeUp(270002);
            yield return CloseGradePanel();
        }
        yield return SwitchSkillWidget();
        Report(270003);
        yield return Talk("装配第三个技能需要升级至4级，现在可以挑选合适的技能了。$0$1");
        if (HasFreeSlot)
        {
            yield return DragSkill(judgeNew: true);
            Report(270004);
        }
        yield return Talk("如果当前技能无法通关关卡，可以更换技能后再次进行尝试。$0$1");
        // Reads the slot afresh: if the drag before has filled it, SkillId is no longer 0 and this
        // step is skipped.
        if (Book.slots[Third] is { SlotUnLock: true, SkillId: 0 })
        {
            yield return DragSkill(judgeNew: true, Third);
            Report(270005);
        }
        if (GetSkillItemById(Marked) is { skillTypeBg.ActiveInScene: true } card) yield return Explain(card, "技能的标识可以确定技能的效果。$0$1");
        yield return Talk("根据技能标识选择自己要使用的技能吧！$0$1");
    }
}
