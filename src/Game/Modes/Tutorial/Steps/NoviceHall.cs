using System.Collections;

namespace Keepfall.Game;

/// <summary>Base of the guides through the hall of heroes and its book of cards.</summary>
abstract class NoviceHall : NoviceWay
{
    public override bool CanStart => base.CanStart || HeroWidget.instance is not null;

    protected static HeroWidget Hall => HeroWidget.instance!;

    protected static SkillWidget Book => SkillWidget.instance!;

    protected static bool CanGradeUp => Player.HeroCanUpGrade();

    /// <summary>Cards in the main slots of the played hero's deck.</summary>
    protected static int Carried => Deck.Ids.Take(SkillDeck.FirstMerge).Count(static skill => skill != 0);

    protected static bool HasFreeSlot =>
        Enumerable.Range(SkillDeck.FirstMain, SkillDeck.FirstMerge - SkillDeck.FirstMain).Any(static slot => Deck.IsOpen(slot) && Deck.Ids[slot] == 0);

    static SkillDeck Deck => new(Player.GetCurrentRoleSkillsData(), GamePara.GetUserLevel(Player.GetHeroGrade()).GetVal("skill_pos", 0));

    /// <summary>Leads to the hall, if it isn't open.</summary>
    /// <param name="step">Reported for who comes from the map.</param>
    protected IEnumerator EnterHall(int step = 0)
    {
        if (HeroWidget.instance is not null) yield break;
        if (NewPveWidget.instance is { } map)
        {
            yield return PressFor<HeroWidget>(OfMenu(map.skillRedPoint.Parent!));
            if (step > 0) Report(step);
        }
        else yield return PressFor<HeroWidget>(MainWidget.instance!.heroBut!);
        yield return Entrance;
    }

    /// <summary>Has the player raise the heroes' grade, and returns when the panel has shown what that brings.</summary>
    protected IEnumerator GradeUp(int step = 0)
    {
        yield return Press(Hall.rightBut);
        if (step > 0) Report(step);
        yield return Until(static () => HeroLvUpPanel.current is { animaTask: null });
    }

    /// <summary>Waits until the player has closed the panel of the new grade.</summary>
    protected IEnumerator CloseGradePanel()
    {
        yield return LetClose(HeroLvUpPanel.current!.closeBT, static () => HeroLvUpPanel.current is null);
        yield return Until(static () => HeroWidget.instance is { upGradeAnimation: null });
    }

    /// <summary>Turns from the hall to the book of cards.</summary>
    protected IEnumerator SwitchSkillWidget()
    {
        if (SkillWidget.instance is null)
        {
            var book = Hall.cultivateSwitchUI.cultivateSwitchItems.Find(static tab => tab.cultivateType == CultivateType.技能)!;
            yield return PressFor<SkillWidget>(book);
        }
        yield return Until(static () => Player.loadDataTask2Complete);
        yield return Entrance;
    }

    /// <summary>Has the player drag a card of the shelves into a slot. Without a card or a slot for it there is nothing to do.</summary>
    /// <param name="judgeNew">Rather one that is new.</param>
    /// <param name="skillIndex">The slot, or -1 for the first free one.</param>
    protected IEnumerator DragSkill(bool judgeNew, int skillIndex = -1)
    {
        var cards = Book.itemShow.contentController.Object.FindAllBelow<MargeSkillItemB>()
            .FindAll(static tile => tile.CanDrag() && tile.Card!.Category != CardState.Legend);
        var card = (judgeNew ? cards.Find(static tile => tile.newTip.Active) : null) ?? cards.FirstOrDefault();
        var slots = Book.slots.FindAll(static slot => slot is { SlotUnLock: true, CurrentSkillType: SkillType.Orignal });
        var target = slots.Find(slot => slot.Slot == skillIndex) ?? slots.Find(static slot => slot.SkillId == 0);
        if (card is null || target is null) yield break;
        var skill = card.SkillId;
        List<MargeSkillItemB> others = [.. Book.slots.Where(slot => slot != target && slot.CanChange)];
        others.ForEach(static slot => slot.CanChange = false);
        target.SetFlush(true);
        var restore = Change(() =>
        {
            others.ForEach(static slot => slot.CanChange = true);
            if (target.IsLive()) target.SetFlush(false);
        });
        yield return Drag(card, target, () => SkillWidget.instance is null || Book.slots.Exists(slot => slot.SkillId == skill));
        restore();
    }

    /// <summary>The tile that shows a card, in a slot or on the shelves.</summary>
    protected static MargeSkillItemB? GetSkillItemById(int skillId) => Book.Object.FindAllBelow<MargeSkillItemB>().Find(tile => tile.SkillId == skillId);

    /// <summary>Back to where the player came from. The book saves the deck by itself.</summary>
    protected IEnumerator Leave()
    {
        var here = ZWidgetBase.current!;
        yield return PressUntil(here.topUI!.backBT!, () => !here.IsLive());
    }
}
