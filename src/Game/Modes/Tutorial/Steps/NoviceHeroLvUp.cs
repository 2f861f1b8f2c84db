/*
 * Guides the player through raising the heroes from grade 1 and filling a free main slot, then
 * back to the map for prizes and up to two monsters. MainTask chains steps inherited from the hall
 * guides. The grade, card and monster parts each test their own condition first, so a player who
 * needs only the card skips the grade.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The first grade of the heroes, and the card for the slot that it opens.</summary>
sealed class NoviceHeroLvUp : NoviceHall
{
    const string First = "1", Second = "6";

    public override bool OutlivesFight => true;

    /// <summary>
    /// At grade 1 only the chance to grade up counts; at other grades there must be fewer than two
    /// cards carried and a free slot.
    /// </summary>
    public override bool CanStart => base.CanStart && (Player.GetHeroGrade() == 1 ? CanGradeUp : NeedsCard);

    /// <summary>Most have put one in as they got it.</summary>
    static bool NeedsCard => Carried < 2 && HasFreeSlot;

    public override IEnumerator MainTask()
    {
        yield return WaitUntilFree();
        yield return Talk("英雄升级开启了，点击下方培养按钮可以进行提升！$0$1");
        yield return EnterHall(190001);
        if (Player.GetHeroGrade() == 1 && CanGradeUp)
        {
            yield return Explain(Hall.expLineSlider, "这里是英雄界面，英雄经验足够时可以帮助我升级。$0$1");
            yield return GradeUp(190002);
            var panel = HeroLvUpPanel.current!;
            yield return Explain(panel.propertyParent, "升级可以增加我的生命值与攻击力。$0$1");
            if (panel.grooves.Active) yield return Explain(panel.unlockGrooveParent, "还可以解锁新的技能栏。$0$1");
            if (NeedsCard) yield return Talk("我们去装配一下技能吧！$0$1");
            yield return CloseGradePanel();
        }
        // Read afresh, as the new grade may just have opened a slot.
        if (NeedsCard)
        {
            yield return SwitchSkillWidget();
            Report(190003);
            yield return DragSkill(judgeNew: false);
            Report(190004);
            yield return Entrance;
            yield return Explain(Book.slots[SkillDeck.FirstMerge - 1], "英雄4级可以解锁第三个技能栏，要快些升级哟！$0$1");
        }
        yield return Leave();
        Report(190005);
        yield return GoToMap();
        yield return GetTaskPrize();
        Report(190006);
        if (MonsterOf(First) is not null)
        {
            yield return FightMonster(First);
            yield return GetIdlePrizes(200003, 200004);
        }
        // Without the second monster the guide ends here, before the last prize and report.
        if (MonsterOf(Second) is null) yield break;
        yield return FightMonster(Second);
        yield return GetTaskPrize();
        Report(220001);
    }
}
