/*
 * Takes each gesture from its button or from the free area to the controller. Bind connects a
 * button's events. A drag then runs through SkillStartDrag, SkillDrag for each move, and either
 * SkillEndDrag, which fires, or CancelSkill, which doesn't; a drag on the free area takes the same
 * path under skill id 0. Dragged points pass through Checked before they are used. The handlers
 * named New only raise preview events or keep the charge time, and fire nothing. The ring's fields
 * _targetPos and _haveTargetShow are shared with MoveAimRing.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Turns the gestures on the skill buttons and the free area into calls on the player's control. Points are in screen pixels.</summary>
public sealed partial class GameWidget
{
    /// <summary>Passed as the charge time to use the one stored in the controller.</summary>
    const float StoredCharge = -1;

    /// <summary>How aiming ended, for <see cref="NFController.CancelSkill"/>.</summary>
    const int Fired = 1, NotFired = 2;

    /// <summary>
    /// True from the start of a drag on the free area to its end; DragNormal ignores moves outside
    /// that span.
    /// </summary>
    bool dragintNormal;

    public NolmalAttack canClickArea = null!;

    [RunTime] public SkillItem? currentDragSkill;

    /// <summary>The steps of aiming, for the previews. The point has been moved to where the skill may be aimed.</summary>
    public event QelEvent<NFSkillInfo, Vector2>? OnNewStartDrag, OnNewDrag, OnNewEndDrag;

    public event QelEvent<NFSkillInfo>? OnNewCancelDrag;

    /// <summary>
    /// Asserts that a controller exists. Only SkillStartDrag and SkillDrag test for it first; the
    /// other handlers need one to be present.
    /// </summary>
    static NFController Control => NFController.current!;

    /// <summary>
    /// Only adds handlers and removes none, so bind a button once, or its gestures are handled
    /// twice.
    /// </summary>
    public void Bind(SkillItem button)
    {
        button.OnClick += ClickSkill;
        button.StartDrag += StartDragging;
        button.Drag += DragSkill;
        button.EndDrag += EndDragSkill;
        button.Cancel += CancelSkill;
        button.NewStartDrag += NewStartDrag;
        button.NewDrag += NewDrag;
        button.NewEndDrag += NewEndDrag;
        button.NewConcleDrag += NewCancelDrag;
        button.NewStartXuLi += NewStartXuLi;
        button.NewXuLi += NewXuLi;
        button.NewEndXuLi += NewEndXuLi;
        button.NewConcleXuLi += NewCancelXuLi;
    }

    public void SkillStartDrag(Vector2 point, int skillId)
    {
        if (NFController.current is not { } control) return;
        // Id 0 is the normal attack, which must not mark a skill as being dragged.
        if (skillId != 0)
        {
            control.skillDraging = true;
            control.skillDragingId = skillId;
        }
        zhunXinEff.Play();
        SkillDrag(point, skillId);
    }

    public void SkillDrag(Vector2 point, int skillId)
    {
        if (NFController.current is not { } control) return;
        var aim = Checked(point, skillId);
        control.SetTarget(aim, false, skillId);
        // In an exploration the ring stops following while the player aims by hand; SetSignByPos
        // turns it on again.
        if (NFFight.IsPve) _haveTargetShow = false;
        tuozhuaiZhunxin.LocalPosition = tuozhuaiZhunxin.Screen2UILocalPosition(aim).WithZ();
        tuozhuaiZhunxin.Object.SetActiveWithCheck(true);
    }

    public void SkillEndDrag(Vector2 point, NFSkillInfo info)
    {
        // The point is corrected once and then shared, so that the ring, the attack and the shot
        // marker agree. Aiming is ended before the attack is sent.
        var aim = Checked(point, info.id);
        StopAiming(info.id, aim);
        Fire(info, auto: false, aim);
        ShowShotMarker(aim);
    }

    public void EndDragSkill(SkillItem button, Vector2 point)
    {
        SkillEndDrag(point, button.skillInfo!);
        downUIController.SetCancelSkillAreaShow(false, button, judge: true);
    }

    /// <summary>
    /// Ends aiming without an attack. In an exploration the ring returns to the automatic target
    /// instead of staying at the dragged point.
    /// </summary>
    public void CancelSkill(SkillItem button)
    {
        StopAiming(button.skillId, Control.autoTargetPos);
        Control.CancelSkill(button.skillId, NotFired);
        zhunXin.Object.Active = false;
        downUIController.SetCancelSkillAreaShow(false, button, judge: false);
    }

    public void NewEndDrag(SkillItem button, Vector2 point) => OnNewEndDrag?.Invoke(button.skillInfo!, Checked(point, button.skillId));

    public void NewCancelDrag(SkillItem button) => OnNewCancelDrag?.Invoke(button.skillInfo!);

    /// <summary>
    /// Uses neither the button nor the point, as UseBigSkill takes no aim.
    /// </summary>
    public static void SkillUniqueClick(SkillUnique button, Vector2 point)
    {
        ZSoundTool.PlaySound("Battle_Bigskill_Light");
        Control.UseBigSkill();
    }

    static Vector2 Checked(Vector2 point, int skillId)
    {
        // The return value is not used: a point is replaced by the corrected one, not refused.
        Control.CheckCanTarget(skillId, point, out var corrected);
        return corrected;
    }

    /// <summary>The fight point that was fired at, or zero.</summary>
    static Vector3 Fire(NFSkillInfo skill, bool auto, Vector2 point)
    {
        // A zero vector from Attack means that nothing was fired. CancelSkill is called in both
        // cases, with 1 after a shot and 2 without one.
        var target = Control.Attack(auto, point, skill, StoredCharge, selfClick: false);
        Control.CancelSkill(skill.id, target == Vector3.Zero ? NotFired : Fired);
        return target;
    }

    /// <summary>In the exploration a tap aims at what the hero attacks, else at the nearest enemy.</summary>
    static Vector2 ExplorationTapPoint(NFRole hero)
    {
        // While the hero attacks automatically, its target point wins. Otherwise the locked unit
        // is used if it is active and not destroyed, then the nearest enemy. With neither,
        // GetWorldPosByAim gets null and aims 12 units ahead of the hero.
        if (Control.startAutoAttack) return Control.autoTargetPos;
        var target = Control.autoLockUnit.Live() is { Object.Active: true } locked && locked.GetInfo() is { destroyed: false }
            ? locked
            : hero.team?.GetNearOtherTarget(hero.Transform.Position, "role", "enemy", "DoubleBoss");
        return GetWorldPosByAim(target?.heart);
    }

    static void NewStartXuLi(SkillItem button)
    {
        Control.storageTime = 0;
        SendCharge(button, NFStorageStateEvent.StorageStateType.Begin, button.skillInfo!.maxStorageTime, 0);
    }

    static void NewXuLi(SkillItem button, float time)
    {
        // Caps the charge: with a maximum of 2, a time of 3 is stored as 2. A maximum of zero or
        // less leaves the stored time alone.
        if (button.skillInfo!.maxStorageTime is var most and > 0) Control.storageTime = Math.Min(most, time);
    }

    static void NewEndXuLi(SkillItem button, float time)
    {
        // The time is stored only if the event was sent, so a skill that doesn't charge leaves
        // storageTime unchanged.
        if (SendCharge(button, NFStorageStateEvent.StorageStateType.End, Math.Min(button.skillInfo!.maxStorageTime, time), time)) Control.storageTime = time;
    }

    /// <summary>
    /// Clears the stored time even when no event is sent.
    /// </summary>
    static void NewCancelXuLi(SkillItem button)
    {
        Control.storageTime = 0;
        SendCharge(button, NFStorageStateEvent.StorageStateType.Cancel, button.skillInfo!.maxStorageTime, 0);
    }

    /// <summary>False for a skill that doesn't charge.</summary>
    static bool SendCharge(SkillItem button, NFStorageStateEvent.StorageStateType state, float most, float time)
    {
        // Also false while there is no NFStorage to receive the event.
        if (button.skillInfo!.maxStorageTime <= 0 || NFStorage.current is not { } storage) return false;
        storage.StorageEvent(NFStorageStateEvent.Create(Hero?.GetInfo(), state, most, time, button.skillId));
        return true;
    }

    void StopAiming(int skillId, Vector2 ringPoint)
    {
        Control.skillDraging = false;
        // Sets the ring and its goal together, so it jumps to the point instead of gliding there
        // in MoveAimRing.
        if (NFFight.IsPve) zhunXinLoop.Position = _targetPos = OnCanvas(NFController.ScreenPointToFightPoint(ringPoint));
        tuozhuaiZhunxin.Object.SetActiveWithCheck(false);
        Control.UnSetTarget(skillId);
    }

    void StartDragging(SkillItem button, Vector2 point) => SkillStartDrag(point, button.skillId);

    void DragSkill(SkillItem button, Vector2 point)
    {
        SkillDrag(point, button.skillId);
        downUIController.SetCancelSkillAreaShow(true, button, judge: true);
    }

    /// <summary>
    /// An exploration passes a chosen point with auto off. Other fights pass a zero point with auto
    /// on, so there the marker can't use that point and is placed from the fight point that Attack
    /// returns.
    /// </summary>
    void ClickSkill(SkillItem button)
    {
        if (Hero is not { } hero) return;
        var point = NFFight.IsPve ? ExplorationTapPoint(hero) : default;
        Control.SetTarget(point, !NFFight.IsPve, button.skillId);
        var target = Fire(button.skillInfo!, auto: !NFFight.IsPve, point);
        if (target != Vector3.Zero) ShowShotMarker(NFController.FightPointToScreenPoint(target));
    }

    void NewStartDrag(SkillItem button, Vector2 point) => OnNewStartDrag?.Invoke(button.skillInfo!, Checked(point, button.skillId));

    void NewDrag(SkillItem button, Vector2 point) => OnNewDrag?.Invoke(button.skillInfo!, Checked(point, button.skillId));

    /// <summary>
    /// Detaches first in both cases, so turning it on twice still leaves one handler for each
    /// event.
    /// </summary>
    void BindNormalAttack(bool on)
    {
        canClickArea.StartDrag -= StartDragNormal;
        canClickArea.Drag -= DragNormal;
        canClickArea.EndDrag -= EndDragNormal;
        canClickArea.Click -= ErrClear;
        if (!on) return;
        canClickArea.StartDrag += StartDragNormal;
        canClickArea.Drag += DragNormal;
        canClickArea.EndDrag += EndDragNormal;
        canClickArea.Click += ErrClear;
    }

    void StartDragNormal(NolmalAttack area, Vector2 point)
    {
        dragintNormal = true;
        SkillStartDrag(point, 0);
    }

    void DragNormal(NolmalAttack area, Vector2 point)
    {
        if (dragintNormal) SkillDrag(point, 0);
    }

    void EndDragNormal(NolmalAttack area, Vector2 point)
    {
        dragintNormal = false;
        // The drag ran under id 0, but firing needs a skill, so the hero's attackInfo is passed
        // here.
        if (Hero?.attackInfo is { } attack) SkillEndDrag(point, attack);
    }

    /// <summary>A tap on the field drops the skill that is being aimed, and attacks.</summary>
    void ErrClear(NolmalAttack area, Vector2 point)
    {
        // The aimed skill is dropped before the attack is sent.
        currentDragSkill?.Abort();
        if (Hero?.attackInfo is { } attack) Control.Attack(auto: false, point, attack, StoredCharge, selfClick: false);
    }
}
