using System.Numerics;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Drag and drop. The deck changes at the drop; the cards that fly afterwards only show it.</summary>
public sealed partial class SkillWidget
{
    const int WrongForCommon = 401, WrongForLegend = 402, EquippedText = 405;
    const float FlightSeconds = .2f;

    public Template skillTemp = null!;

    /// <summary>Holds the moving cards, above everything else.</summary>
    public SceneObject flights = null!;

    /// <summary>Blocks the screen during a drag.</summary>
    public SceneObject mask = null!;

    /// <summary>A slot's skill dropped here is unequipped.</summary>
    public UiRect rightUi = null!;

    readonly Stack<MargeSkillItemB> _createPool = [];
    readonly List<MargeSkillItemB> AnimItems = [];
    MargeSkillItemB? _moveItem;

    static bool IsLegend(MargeSkillItemB tile) => tile.Card!.Category == CardState.Legend;

    void Listen(MargeSkillItemB tile)
    {
        tile.onClick += OnClickSkill;
        tile.onDragStart += OnStartDragSkill;
        tile.onDraging += OnDraggingSkill;
        tile.onDragEnd += OnEndDragSkill;
    }

    void OnStartDragSkill(MargeSkillItemB source, PointerEvent e)
    {
        LandAll();
        ZSoundTool.PlaySound(ZSoundTool.S_Effect_plugin_Up);
        source.UIShowOrHidden(false);
        SetFlash(source, show: true);
        _moveItem = TakeCard(source.Card!, PointerAt(e));
        _moveItem.Transform.LocalScale = Vector3.One;
        _moveItem.Transform.LocalAngles = new(0, 0, 4);
    }

    void OnDraggingSkill(MargeSkillItemB source, PointerEvent e) => _moveItem?.Transform.Position = PointerAt(e);

    void OnEndDragSkill(MargeSkillItemB source, PointerEvent e)
    {
        if (_moveItem is null) return;
        PutAway(_moveItem);
        _moveItem = null;
        SetFlash(source, show: false);

        var at = PointerAt(e);
        var fromSlot = source.PosType == SkillPosType.Left;
        var target = slots.Find(slot => Ui.uiCamera.IsOver(slot.Object.Rect, e.Position));
        var moved = target is null
            ? fromSlot && Ui.uiCamera.IsOver(rightUi, e.Position) && DisboardSkill(source)
            : RightSkillCanMoveToLeft(source, target) && (fromSlot ? ChangeLeftSkill(at, source, target) : ChangeRightToLeftSkill(at, source, target));
        if (!moved) MoveAnim(at, source);
    }

    void SetFlash(MargeSkillItemB source, bool show)
    {
        mask.Active = show;
        itemShow.SetFlushWhite(show && source.PosType == SkillPosType.Left);
        foreach (var slot in slots)
        {
            if (IsLegend(source) == (slot.Slot == SkillDeck.LegendSlot)) slot.SetFlush(show);
            else slot.ShowBack(show);
        }
    }

    static bool RightSkillCanMoveToLeft(MargeSkillItemB source, MargeSkillItemB target)
    {
        if (!target.CanChange) return false;
        if (IsLegend(source) == (target.Slot == SkillDeck.LegendSlot)) return true;
        Ui.ShowMessage(IsLegend(source) ? WrongForLegend : WrongForCommon);
        return false;
    }

    bool ChangeRightToLeftSkill(Vector3 at, MargeSkillItemB source, MargeSkillItemB target)
    {
        var displaced = target.SkillId;
        var slot = deck.Equip(source.SkillId, target.Slot);
        ZSoundTool.PlaySound(ZSoundTool.S_Effect_plugin_Down);
        Ui.ShowMessage(EquippedText);
        ShowDeck(isAnim: false);
        itemShow.Reveal(displaced);
        MoveAnim(at, slots[slot]);
        return true;
    }

    /// <summary>A slot's skill only swaps; it never moves to an empty slot.</summary>
    bool ChangeLeftSkill(Vector3 at, MargeSkillItemB source, MargeSkillItemB target)
    {
        if (target.SkillId == 0 || target == source) return false;
        deck.Swap(source.Slot, target.Slot);
        ZSoundTool.PlaySound(ZSoundTool.S_Effect_plugin_Down);
        ShowDeck(isAnim: false);
        MoveAnim(at, target);
        MoveAnim(target.Transform.Position, source);
        return true;
    }

    bool DisboardSkill(MargeSkillItemB source)
    {
        var skill = source.SkillId;
        var before = deck.Ids.ToList();
        if (!deck.Unequip(source.Slot))
        {
            Ui.ShowMessage("至少要装备一个技能");
            return false;
        }
        Ui.ShowMessage("技能已卸下");
        ShowDeck(isAnim: false);
        itemShow.Reveal(skill);
        foreach (var slot in slots.Where(slot => slot.SkillId != 0 && slot.SkillId != before[slot.Slot]))
            MoveAnim(slots[before.IndexOf(slot.SkillId)].Transform.Position, slot);
        return true;
    }

    /// <summary>Flies a copy of the target's card onto it.</summary>
    void MoveAnim(Vector3 from, MargeSkillItemB target)
    {
        var card = TakeCard(target.Card!, from);
        card.Transform.LocalScale = target.Transform.LocalScale;
        card.Transform.LocalAngles = default;
        AnimItems.Add(card);
        target.UIShowOrHidden(false);
        card.Transform.Tween(Prop.Position, target.Transform.Position, FlightSeconds).WhenDone(() =>
        {
            AnimItems.Remove(card);
            PutAway(card);
            target.UIShowOrHidden(true);
        });
    }

    void LandAll()
    {
        foreach (var card in AnimItems.ToArray()) card.Transform.StopTweens(complete: true);
    }

    MargeSkillItemB TakeCard(CardState state, Vector3 at)
    {
        if (!_createPool.TryPop(out var card)) card = skillTemp.Create(flights).Get<MargeSkillItemB>()!;
        card.Object.Active = true;
        card.Load(state, SkillPosType.Move);
        card.Transform.Position = at;
        return card;
    }

    void PutAway(MargeSkillItemB card)
    {
        card.Object.Active = false;
        _createPool.Push(card);
    }

    Vector3 PointerAt(PointerEvent e)
    {
        Ui.uiCamera.ScreenToLocal(flights.Transform, e.Position, out var local);
        return flights.Transform.PointToWorld(new(local, 0));
    }
}
