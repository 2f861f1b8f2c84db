/*
 * Closes the activity dialog if it is open, leads through the hall to the book of cards, and
 * explains the legend slot and where legends come from.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Explains legends, when the player has his first.</summary>
sealed class NoviceLegendSkill : NoviceHall
{
    /// <summary>
    /// The open dialog is enough to start, since MainTask closes it first.
    /// </summary>
    public override bool CanStart => base.CanStart || AllActivityDialog.current is not null;

    public override IEnumerator MainTask()
    {
        if (AllActivityDialog.current is { } festival) yield return PressUntil(festival.topUI.backBT!, static () => AllActivityDialog.current is null);
        yield return WaitUntilFree();
        yield return Talk("传说技能开启了，我们去看看。$0$1");
        yield return EnterHall(340001);
        yield return SwitchSkillWidget();
        Report(340002);
        yield return Explain(Book.slots[SkillDeck.LegendSlot], "传说技能具有改变战局的能力，一个英雄只能装配一个传说技能。$0$1");
        yield return Talk("可以通过抽卡或日常活动来获得传说技能。$0$1");
    }
}
