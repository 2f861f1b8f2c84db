/*
 * Carries a skill tile from press to drop and animates the result. Listen hooks a tile to the
 * start, move and end handlers, which share _dragged and _moveItem; both are set only while a drag
 * runs. The end handler finds the slot under the pointer, lets one of the change methods edit the
 * deck, and then either sends the deck to the server or flies the card back. Flying cards come
 * from a pool, are tracked in AnimItems while they move, and return to the pool on landing.
 */
using System.Numerics;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Drag and drop. The deck changes at the drop; the cards that fly afterwards only show it.</summary>
public sealed partial class SkillWidget
{
    const int WrongForCommon = 401, WrongForLegend = 402, EquippedText = 405;
    const float FlightSeconds = .2f, ToTabSeconds = .4f, ChainSeconds = .05f;

    public Template skillTemp = null!;

    /// <summary>Holds the moving cards, above everything else.</summary>
    public SceneObject flights = null!;

    /// <summary>Blocks the screen during a drag.</summary>
    public SceneObject mask = null!;

    /// <summary>A slot's skill dropped here is unequipped.</summary>
    public UiRect rightUi = null!;

    /// <summary>Hops when a card lands.</summary>
    public Transform owl = null!;

    readonly Stack<MargeSkillItemB> _createPool = [];
    readonly List<MargeSkillItemB> AnimItems = [];

    /// <summary>The tile that is being dragged, and its copy under the pointer.</summary>
    MargeSkillItemB? _dragged, _moveItem;

    static bool IsLegend(MargeSkillItemB tile) => tile.Card!.Category == CardState.Legend;

    /// <summary>
    /// A skill that has no tab for this hero counts as Common.
    /// </summary>
    SkillType TabOf(CardState card) => SkillSortData.TabOf(card.Row, openHeroId) ?? SkillType.Common;

    void Listen(MargeSkillItemB tile)
    {
        tile.onClick += OnClickSkill;
        tile.onDragStart += OnStartDragSkill;
        tile.onDraging += OnDraggingSkill;
        tile.onDragEnd += OnEndDragSkill;
    }

    public void OnStartDragSkill(MargeSkillItemB source, PointerEvent e)
    {
        // A drag still running is cancelled first, since _dragged and _moveItem hold only one.
        // Flights must land before the source is hidden, because a landing shows its target again
        // and could reveal the tile being dragged.
        OnEndDragSkill(_dragged, null);
        LandAll();
        itemShow.contentController.Halt();
        _dragged = source;
        ZSoundTool.PlaySound(ZSoundTool.S_Effect_plugin_Up);
        source.UIShowOrHidden(false);
        SetFlash(source, show: true);
        // Taking a skill from a slot opens the tab of that slot's kind, but the tab of all skills
        // stays open.
        if (source.PosType == SkillPosType.Left && itemShow.GetRightType() != SkillType.AllSkill) itemShow.OpenTargetPanel(source.CurrentSkillType);
        _moveItem = TakeCard(source.Card!, PointerAt(e));
        _moveItem.Transform.LocalScale = Vector3.One;
        _moveItem.Transform.LocalAngles = new(0, 0, 4);
    }

    public void OnDraggingSkill(MargeSkillItemB source, PointerEvent e) => _moveItem?.Transform.Position = PointerAt(e);

    /// <param name="e">Null cancels the drag.</param>
    public void OnEndDragSkill(MargeSkillItemB? source, PointerEvent? e)
    {
        // Makes a second call harmless: once a drag has ended or been cancelled, _moveItem is null
        // and a late end event does nothing.
        if (source is null || _moveItem is null) return;
        PutAway(_moveItem);
        _moveItem = null;
        _dragged = null;
        SetFlash(source, show: false);
        source.UIShowOrHidden(true);
        if (e is null) return;

        var at = PointerAt(e);
        var fromSlot = source.PosType == SkillPosType.Left;
        var target = slots.Find(slot => Ui.uiCamera.IsOver(slot.Object.Rect, e.Position));
        // With no slot under the pointer, only a slot's skill dropped on rightUi counts. The
        // change methods run last in each chain, so the deck is untouched when an earlier test
        // fails.
        var moved = target is null
            ? fromSlot && Ui.uiCamera.IsOver(rightUi, e.Position) && DisboardSkill(source)
            : RightSkillCanMoveToLeft(source, target) && (fromSlot ? ChangeLeftSkill(at, source, target) : ChangeRightToLeftSkill(at, source, target));
        if (!moved) MoveAnim(at, source);
        // Fights that others begin take the deck from the server.
        else Player.UpdateFormation(_selectIndex, deck.ToString(), openHeroId, InTournament ? 1 : 0);
    }

    void SetFlash(MargeSkillItemB source, bool show)
    {
        mask.Active = show;
        itemShow.SetFlushWhite(show);
        foreach (var slot in slots)
        {
            // Only slots that could take this card flash: the legend slot for a legend, the others
            // for any other card.
            if (IsLegend(source) == (slot.Slot == SkillDeck.LegendSlot)) slot.SetFlush(show);
            else slot.ShowBack(show);
        }
    }

    static bool RightSkillCanMoveToLeft(MargeSkillItemB source, MargeSkillItemB target)
    {
        // A slot that can't change refuses silently; only a mismatch of kinds shows a message.
        if (!target.CanChange) return false;
        if (IsLegend(source) == (target.Slot == SkillDeck.LegendSlot)) return true;
        Ui.ShowMessage(Language.Get(IsLegend(source) ? WrongForLegend : WrongForCommon));
        return false;
    }

    bool ChangeRightToLeftSkill(Vector3 at, MargeSkillItemB source, MargeSkillItemB target)
    {
        var (card, displaced) = (source.Card!, target.Card);
        // Equip may choose another slot than the target: with slots 1 to 4 filled and 5 empty, a
        // drop on empty slot 7 lands in 5. The flight below therefore goes to the returned slot.
        var slot = deck.Equip(card.Id, target.Slot);
        ZSoundTool.PlaySound(ZSoundTool.S_Effect_plugin_Down);
        Ui.ShowMessage(Language.Get(EquippedText));
        // ShowSlots lands all running flights, so it has to come before the new ones start.
        ShowSlots();
        itemShow.FlushAllData(openHeroId, deck, TabOf(card));
        if (displaced is not null && itemShow.GetRightType() != SkillType.AllSkill && TabOf(displaced) != TabOf(card)) RightCardMoveAnim(at, displaced);
        MoveAnim(at, slots[slot]);
        return true;
    }

    /// <summary>A slot's skill only swaps; it never moves to an empty slot.</summary>
    bool ChangeLeftSkill(Vector3 at, MargeSkillItemB source, MargeSkillItemB target)
    {
        if (target.SkillId == 0 || target == source) return false;
        deck.Swap(source.Slot, target.Slot);
        ZSoundTool.PlaySound(ZSoundTool.S_Effect_plugin_Down);
        ShowSlots();
        MoveAnim(at, target);
        MoveAnim(target.Transform.Position, source);
        return true;
    }

    bool DisboardSkill(MargeSkillItemB source)
    {
        var tab = TabOf(source.Card!);
        // Ids exposes the deck's live array, so the old order is copied before Unequip shifts it.
        var before = deck.Ids.ToList();
        if (!deck.Unequip(source.Slot))
        {
            Ui.ShowMessage("至少要装备一个技能");
            return false;
        }
        Ui.ShowMessage("技能已卸下");
        ShowSlots();
        itemShow.FlushAllData(openHeroId, deck, tab);
        // Each skill that moved up flies from its old slot, one after another. If slots 1 to 3
        // held 11, 12 and 13 and slot 1 is emptied, 12 flies from 2 to 1 at once and 13 from 3 to
        // 2 after 0.05 seconds.
        foreach (var (link, slot) in slots.Where(slot => slot.SkillId != 0 && slot.SkillId != before[slot.Slot]).Index())
            MoveAnim(slots[before.IndexOf(slot.SkillId)].Transform.Position, slot, link * ChainSeconds);
        return true;
    }

    /// <summary>Flies a copy of the target's card onto it.</summary>
    void MoveAnim(Vector3 from, MargeSkillItemB target, float delay = 0)
    {
        // The target already holds its new card, so it stays hidden until the copy arrives.
        target.UIShowOrHidden(false);
        Fly(TakeCard(target.Card!, from), target.Transform.Position, FlightSeconds, () =>
        {
            target.UIShowOrHidden(true);
            target.mainUiShow.Transform.Breathe(new(.1f, -.1f, 0), .15f, 1, .2f);
            if (target.PosType == SkillPosType.Left) owl.Breathe(new(-.05f, .12f, 0), .3f, 1, .2f);
        }).After(delay);
    }

    /// <summary>A displaced skill that belongs to another tab than the open one shrinks into that tab.</summary>
    void RightCardMoveAnim(Vector3 from, CardState displaced)
    {
        var (card, tab) = (TakeCard(displaced, from), itemShow.TabButton(TabOf(displaced)));
        card.Transform.Tween(Prop.Zoom, 0, ToTabSeconds).With(Ease.ExpoIn);
        Fly(card, tab.Position, ToTabSeconds, () => tab.Breathe(new(.2f, .3f, 0), .4f, 1, .2f, Vector3.One));
    }

    Tween Fly(MargeSkillItemB card, Vector3 to, float seconds, Action landed)
    {
        AnimItems.Add(card);
        return card.Transform.Tween(Prop.Position, to, seconds).WhenDone(() =>
        {
            AnimItems.Remove(card);
            PutAway(card);
            landed();
        });
    }

    void LandAll()
    {
        // Landing removes a card from AnimItems, so the loop runs over a copy of the list.
        foreach (var card in AnimItems.ToArray()) card.Transform.StopTweens(complete: true);
    }

    MargeSkillItemB TakeCard(CardState state, Vector3 at)
    {
        if (!_createPool.TryPop(out var card)) card = skillTemp.Create(flights).Get<MargeSkillItemB>()!;
        card.Object.Active = true;
        card.Load(state, SkillPosType.Move);
        card.Transform.Position = at;
        // A pooled card may come back tilted from a drag or shrunk from a flight into a tab, so
        // scale and angles are reset. A drag sets its own values after this call.
        card.Transform.LocalScale = slots[0].Transform.LocalScale;
        card.Transform.LocalAngles = default;
        return card;
    }

    void PutAway(MargeSkillItemB card)
    {
        card.Object.Active = false;
        // A card must be put away only once per use, or the pool would hand the same card to two
        // flights.
        _createPool.Push(card);
    }

    Vector3 PointerAt(PointerEvent e)
    {
        // The pointer is converted through the plane of flights into world space, the space in
        // which card and slot positions are compared and animated.
        Ui.uiCamera.ScreenToLocal(flights.Transform, e.Position, out var local);
        return flights.Transform.PointToWorld(new(local, 0));
    }
}
