using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A tile of the deck screen: a slot, a card of the list, or the copy that follows the pointer.</summary>
public sealed class MargeSkillItemB : Component, IPointerClick, IBeginDrag, IDrag, IEndDrag
{
    const int LockedToast = 406, ForbiddenInSlot = 618, ForbiddenInList = 619;

    public MargeSkillMainUiShow mainUiShow = null!;
    public FragmentBar downUiParent = null!;
    public Image flashWhite = null!;
    public Label slotUnlockLabel = null!, skillUnlockLabel = null!, jbsFrob_text = null!;
    public SceneObject lockTip = null!, noSkillTip = null!, redTip = null!, newTip = null!, canLvUpImage = null!, jbsLockUI = null!, jbsForbUI = null!;

    bool canDrag, isDragging;
    int unlockLevel;

    public event QelEvent<MargeSkillItemB>? onClick;
    public event QelEvent<MargeSkillItemB, PointerEvent>? onDragStart, onDraging, onDragEnd;

    public CardState? Card { get; private set; }
    public int SkillId => Card?.Id ?? 0;
    public SkillPosType PosType { get; private set; }

    /// <summary>A slot's index in the <see cref="SkillDeck"/>.</summary>
    public int Slot { get; private set; }
    public SkillType CurrentSkillType => SkillDeck.KindOf(Slot);
    public bool SlotUnLock { get; private set; }
    public bool CanChange { get; private set; }

    public void LoadSlot(SkillDeck deck, int slot)
    {
        var skill = deck.IsOpen(slot) ? deck.Ids[slot] : 0;
        Slot = slot;
        Load(skill == 0 ? null : CardState.OfSkill(skill), SkillPosType.Left);
        SlotUnLock = slot == SkillDeck.LegendSlot ? skill != 0 || !Player.hasNoLegendSkill || Player.SystemIsUnlock(SystemType.传说技能槽位) : deck.IsOpen(slot);
        var mandatory = InTournament && Player.must_skill_Ids.Contains(skill);
        CanChange = SlotUnLock && !mandatory;
        canDrag &= !mandatory;
        jbsLockUI.Active = mandatory;
        noSkillTip.Active = SlotUnLock;
        lockTip.Active = !SlotUnLock;
        redTip.Active = SlotUnLock && skill == 0 && !InTournament;
        if (!SlotUnLock) ShowLock();
        else if (slot == SkillDeck.LegendSlot && skill == 0 && Player.IsPlaySlotEff == 0)
        {
            Player.IsPlaySlotEff = 1;
            PlayUnLockEff();
        }
    }

    public void Load(CardState? card, SkillPosType type)
    {
        var listed = type == SkillPosType.Right;
        var forbidden = InTournament && card is not null && Player.forb_skill_Ids.Contains(card.Id);
        Card = card;
        PosType = type;
        SlotUnLock = true;
        canDrag = card is { Owned: true } && !(listed && forbidden);
        jbsForbUI.Active = forbidden;
        if (forbidden) jbsFrob_text.Text = Language.Get(listed ? ForbiddenInList : ForbiddenInSlot);
        downUiParent.Object.Active = listed && (card!.Owned || card.Have > 0);
        skillUnlockLabel.Text = listed ? card!.LockHint : "";
        newTip.Active = false;
        UIShowOrHidden(true);
        if (card is null) return;
        mainUiShow.Show(card, greyIfLocked: true);
        downUiParent.Show(card);
    }

    /// <summary>A tile hides its card while a copy of it is dragged or flies in.</summary>
    public void UIShowOrHidden(bool show)
    {
        mainUiShow.Object.Active = show && Card is not null;
        canLvUpImage.Active = show && PosType != SkillPosType.Move && Card is { CanLevelUp: true };
    }

    /// <summary>Pulses white while it would take the dragged skill.</summary>
    public void SetFlush(bool show)
    {
        Cover(show && CanChange, Color.White.WithAlpha(.1f));
        if (flashWhite.Object.Active) flashWhite.Tween(Prop.Alpha, .5f, .5f).Repeat(kind: LoopKind.Yoyo);
    }

    /// <summary>Darkens while it would refuse the dragged skill.</summary>
    public void ShowBack(bool show) => Cover(show && SlotUnLock, Color.Black.WithAlpha(.55f));

    public void PlayUnLockEff()
    {
        ZSoundTool.PlaySound(ZSoundTool.S_skill_unlock);
        ZResTool.ShowEffect("UI_AwardAppear", Object)?.Object.Destroy(1.3f);
    }

    public bool CanDrag() => canDrag;

    public void OnPointerClick(PointerEvent e)
    {
        if (isDragging) return;
        ZSoundTool.PlayUISound(UISoundType.点击按钮);
        if (SlotUnLock) onClick?.Invoke(this);
        else if (Slot == SkillDeck.LegendSlot) Ui.ShowMessage(Player.GetSystemUnlockInfo(SystemType.传说技能槽位).GetVal("tipsStr", ""));
        else Ui.ShowMessage(LockedToast, unlockLevel);
    }

    public void OnBeginDrag(PointerEvent e)
    {
        isDragging = CanDrag() && !Ui.CheckMatchStateTips();
        if (isDragging) onDragStart?.Invoke(this, e);
    }

    public void OnDrag(PointerEvent e)
    {
        if (isDragging) onDraging?.Invoke(this, e);
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (!isDragging) return;
        isDragging = false;
        onDragEnd?.Invoke(this, e);
    }

    void Cover(bool show, Color color)
    {
        flashWhite.StopTweens();
        flashWhite.Object.Active = show;
        flashWhite.Color = color;
    }

    void ShowLock()
    {
        unlockLevel = CurrentSkillType == SkillType.Common
            ? GamePara.GetSkillSlotLevel(Slot - SkillDeck.FirstMerge)
            : GamePara.GetMainSkillSlotLevel(Slot - SkillDeck.FirstMain);
        var text = Slot == SkillDeck.LegendSlot
            ? Player.GetSystemUnlockInfo(SystemType.传说技能槽位).GetVal("lockStr", "")
            : Language.Get(LockedToast, unlockLevel);
        slotUnlockLabel.Text = text.Replace("解", "\n解");
    }
}
