/*
 * Shows a card in one of three roles, given by PosType, and turns pointer input into events. Slots
 * are filled through LoadSlot, which calls Load and then adds the slot's own rules; list tiles and
 * the moving copy go through Load directly. The tile does not change the deck itself: clicks and
 * drags are passed to whoever listens. An unlock animation runs as a routine beside this, and each
 * Load ends it first, so that a reused tile does not carry it over to another card.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A tile of the deck screen: a slot, a card of the list, or the copy that follows the pointer.</summary>
public sealed class MargeSkillItemB : Component, IPointerClick, IBeginDrag, IDrag, IEndDrag
{
    const int EmptyText = 96, ForbiddenInSlot = 618, ForbiddenInList = 619;

    public MargeSkillMainUiShow mainUiShow = null!;
    public MargeLockTip lockTip = null!;
    public FragmentBar downUiParent = null!;
    public Image flashWhite = null!;
    public Label emptyText = null!, skillUnlockLabel = null!, skillType = null!, jbsFrob_text = null!;
    public SceneObject noSkillTip = null!, redTip = null!, newTip = null!, skillTypeBg = null!, jbsLockUI = null!, jbsForbUI = null!;

    /// <summary>The arrow shows with enough fragments for the next level. It hops and glows when the player can also pay.</summary>
    public ArrowHop canLvUpImage = null!;
    public SceneObject ps_light = null!;

    bool canDrag, isDragging;
    Routine? unlockAnimTask;
    /// <summary>
    /// Kept so that loading another card can remove a burst still playing.
    /// </summary>
    SceneObject? unlockEffect;

    public event QelEvent<MargeSkillItemB>? onClick;
    public event QelEvent<MargeSkillItemB, PointerEvent>? onDragStart, onDraging, onDragEnd;

    public CardState? Card { get; private set; }
    public int SkillId => Card?.Id ?? 0;
    public SkillPosType PosType { get; private set; }

    /// <summary>A slot's index in the <see cref="SkillDeck"/>.</summary>
    public int Slot { get; private set; }
    public SkillType CurrentSkillType => SkillDeck.KindOf(Slot);
    public bool SlotUnLock { get; private set; }

    /// <summary>Whether the slot takes another skill.</summary>
    [RunTime] public bool CanChange { get; set; }

    /// <summary>An unlock animation has been started since the last load.</summary>
    public bool UnLockAnima => unlockAnimTask is not null;

    public void LoadSlot(SkillDeck deck, int slot)
    {
        var (skill, isLegend) = (deck.Ids[slot], slot == SkillDeck.LegendSlot);
        Slot = slot;
        // Must be known before Load, which reads it for the red dot. A legend slot also counts as
        // open when it holds a skill or when hasNoLegendSkill is false.
        SlotUnLock = isLegend ? skill != 0 || !Player.hasNoLegendSkill || Player.SystemIsUnlock(SystemType.传说技能槽位) : deck.IsOpen(slot);
        Load(skill == 0 ? null : CardState.OfSkill(skill), SkillPosType.Left);
        // A skill that the tournament requires can be neither replaced nor dragged out. This comes
        // after Load, because Load sets canDrag anew.
        var mandatory = InTournament && Player.must_skill_Ids.Contains(skill);
        CanChange = SlotUnLock && !mandatory;
        canDrag &= !mandatory;
        jbsLockUI.Active = mandatory;
        noSkillTip.Active = SlotUnLock;
        emptyText.Text = isLegend ? "传说技能\n栏位" : Language.Get(EmptyText);
        // Also after Load, which hides the chains when it stops a running animation.
        if (!SlotUnLock) lockTip.SetSlotUnlockShow(slot);
        else if (isLegend && skill == 0 && Player.IsPlaySlotEff == 0)
        {
            // Marked before playing, so the opening of the empty legend slot is not played again
            // at the next load.
            Player.IsPlaySlotEff = 1;
            PlayUnLockSlotEff();
        }
    }

    public void Load(CardState? card, SkillPosType type)
    {
        var listed = type == SkillPosType.Right;
        var forbidden = InTournament && card is not null && Player.forb_skill_Ids.Contains(card.Id);
        // Comes first, so that an old routine cannot change the tile after the new card is in
        // place.
        StopUnlocking();
        Card = card;
        PosType = type;
        // List tiles and moving copies have no lock and always count as open; a slot keeps what
        // LoadSlot has set.
        SlotUnLock |= type != SkillPosType.Left;
        // A forbidden skill cannot be dragged from the list, but one already in a slot can still
        // be dragged out.
        canDrag = card is { Owned: true } && !(listed && forbidden);
        jbsForbUI.Active = forbidden;
        if (forbidden) jbsFrob_text.Text = Language.Get(listed ? ForbiddenInList : ForbiddenInSlot);
        // A list tile must be given a card; null is meant for empty slots.
        skillUnlockLabel.Text = listed ? card!.LockHint : "";
        newTip.Active = false;
        // Called before the null check, so that an empty slot hides the face and bar of its former
        // card.
        UIShowOrHidden(true);
        if (card is null) return;
        mainUiShow.Show(card, greyIfLocked: true);
        downUiParent.Show(card);
        skillTypeBg.Active = card.Tip is not null;
        skillType.Text = card.Tip ?? "";
        canLvUpImage.Object.Active = card is { Owned: true, Enough: true, AtTop: false } && !InTournament;
        canLvUpImage.Enabled = card.CanLevelUp;
        ps_light.Active = card.CanLevelUp || card.CanUnlock;
    }

    /// <summary>A tile hides its card while a copy of it is dragged or flies in.</summary>
    public void UIShowOrHidden(bool show)
    {
        mainUiShow.Object.Active = show && Card is not null;
        // The "or" belongs to the pattern, so the tests before it hold for both cases: the bar
        // shows for an owned card or one with fragments, but not on the moving copy.
        downUiParent.Object.Active = show && PosType != SkillPosType.Move && Card is { Owned: true } or { Have: > 0 };
        // The dot marks an open slot that is empty or whose skill can be levelled up, outside the
        // tournament.
        redTip.Active = show && PosType == SkillPosType.Left && SlotUnLock && !InTournament && Card is null or { CanLevelUp: true };
    }

    /// <summary>Pulses white while it would take the dragged skill.</summary>
    public void SetFlush(bool show)
    {
        Cover(show && CanChange, Color.White.WithAlpha(1 / 3f));
        if (flashWhite.Object.Active) flashWhite.Tween(Prop.Alpha, .5f, .5f).Repeat(kind: LoopKind.Yoyo);
    }

    /// <summary>Darkens while it would refuse the dragged skill.</summary>
    public void ShowBack(bool show) => Cover(show && SlotUnLock, Color.Black.WithAlpha(.55f));

    public void PlayUnLockSlotEff() => unlockAnimTask = StartRoutine(Unlock(1.2f, 1.3f));

    public void PlayUnLockSkillEff()
    {
        // Skipped while the tile is not running, so UnLockAnima then stays as it was.
        if (Running) unlockAnimTask = StartRoutine(Unlock(1, 1.2f));
    }

    public bool CanDrag() => canDrag;

    public void OnPointerClick(PointerEvent e)
    {
        // A click that arrives during a drag is ignored, so dropping a card does not also select
        // it.
        if (isDragging || e.Button != PointerButton.Left) return;
        ZSoundTool.PlayUISound(UISoundType.点击按钮);
        if (SlotUnLock) onClick?.Invoke(this);
        else lockTip.ShowRefusal();
    }

    public void OnBeginDrag(PointerEvent e)
    {
        // Decided once, here; the other two handlers follow the flag, so a refused drag raises no
        // events. The match state is asked last, when the drag would otherwise be allowed.
        isDragging = e.Button == PointerButton.Left && CanDrag() && !Ui.CheckMatchStateTips();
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
        // SetFlush and ShowBack share this one overlay, so the later call wins. The pulse must
        // stop first, or it would go on changing the alpha of the new colour.
        flashWhite.StopTweens();
        flashWhite.Object.Active = show;
        flashWhite.Color = color;
    }

    /// <summary>The chains rattle, then burst.</summary>
    IEnumerator Unlock(float rattleSeconds, float burstSeconds)
    {
        UIShowOrHidden(false);
        // Brings back just the face after everything was hidden, so the card is seen under the
        // chains without its bar and dot.
        mainUiShow.Object.Active = Card is not null;
        newTip.Active = false;
        lockTip.LockBgAnim();
        yield return new WaitSeconds(rattleSeconds);

        ZSoundTool.PlaySound(ZSoundTool.S_skill_unlock);
        unlockEffect = ZResTool.ShowEffect("uiB_JSTB01", Object)?.Object;
        // The burst removes itself after this time, which is why StopUnlocking checks that it is
        // still live.
        unlockEffect?.Destroy(burstSeconds);
        lockTip.Hide();
        newTip.Active = PosType == SkillPosType.Right;
        // If the player has begun to drag the card meanwhile, it stays hidden here, since the copy
        // is showing it.
        UIShowOrHidden(!isDragging);
    }

    void StopUnlocking()
    {
        unlockAnimTask?.Stop();
        unlockAnimTask = null;
        unlockEffect.Live()?.Destroy();
        unlockEffect = null;
        lockTip.Hide();
    }
}
