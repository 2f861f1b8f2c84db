/*
 * Turns changes in a unit's boolean overrides into flag bits and events, and answers status
 * queries with immunities taken into account. An override change recomputes the value in
 * statusVal, then reaches __PConverChanged__NFUNIT with the status key. That looks up the follower
 * and calls its virtual update method, which ends in Switch; there the bit flips and the event is
 * raised, but only if the value differs. STOPLOGIC also drives the pause clock on that path.
 * GetStatusP reads statusVal and checks the immunity on each call, while the State properties read
 * the bit left by the last switch.
 */
using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>Frequently read boolean statuses. Each has a cached flag, a change event and a virtual update method.</summary>
public partial class NFUnit
{
    /// <summary>The update method to call when a status's overrides change, by status key.</summary>
    static readonly Dictionary<string, (StatusType State, Action<NFUnit, bool> Update)> followers = new (StatusType State, Action<NFUnit, bool> Update)[]
    {
        (STOPLOGIC, (unit, on) => unit.UpdateStopLogicChange(on)),
        (CANTLEFTMOVE, (unit, on) => unit.UpdateCantLeftMove(on)),
        (CANTRIGHTMOVE, (unit, on) => unit.UpdateCantRightMove(on)),
        (FROZEN, (unit, on) => unit.UpdateFrozen(on)),
        (ISHOLD, (unit, on) => unit.UpdateIsHold(on)),
        (ISSELFHOLD, (unit, on) => unit.UpdateIsSelfHold(on)),
        (IGNOREIMPLUSE, (unit, on) => unit.UpdateIgnoreImpluse(on)),
        (IGNOREGRAVITY, (unit, on) => unit.UpdateIgnoreGravity(on)),
        (VERTIGO, (unit, on) => unit.UpdateVertigo(on)),
        (DIAUP, (unit, on) => unit.UpdateDiaUp(on)),
        (IGNORETRANSFORM, (unit, on) => unit.UpdateIgnoreTransform(on)),
        (CANTSKILL, (unit, on) => unit.UpdateCantSkill(on)),
        (CANTBIGSKILL, (unit, on) => unit.UpdateCantBigSkill(on)),
        (AROUSAL, (unit, on) => unit.UpdateArousal(on)),
        (CANFLY, (unit, on) => unit.UpdateCanFly(on)),
        (BLIND, (unit, on) => unit.UpdateBlind(on)),
        (IGNOREHARM, (unit, on) => unit.UpdateIgnoreHarm(on)),
    }.ToDictionary(follower => StatusKind.Of(follower.State).Key);

    /// <summary>The immunities follow it.</summary>
    const StatusType LastFree = (StatusType)300;

    /// <summary>A bit for each state that is on.</summary>
    uint states;
    /// <summary>
    /// Fight time at which the latest pause began; it has meaning only while STOPLOGIC is on.
    /// </summary>
    float pauseStart;

    /// <summary>
    /// Handlers get the unit and the new value, and run on a real flip only, not for each override
    /// added. UnitScript asks that handlers of OnStopLogicChanged be attached in Begin, because the
    /// unit's Init clears that event.
    /// </summary>
    public event QelEvent<NFUnit, bool>? OnStopLogicChanged, OnCantLeftMoveChanged, OnCantRightMoveChanged, OnFrozenChanged, OnIsHoldChanged,
        OnIsSelfHoldChanged, OnIgnoreImpluseChanged, OnIgnoreGravityChanged, OnVertigoChanged, OnDiaUpChanged, OnIgnoreTransformChanged,
        OnCantSkillChanged, OnCantBigSkillChanged, OnArousalChanged, OnCanFlyChanged, OnBlindChanged, OnIgnoreHarmChanged;

    /// <summary>
    /// Raised when a pause begins, with the STOPLOGIC bit already set and before
    /// OnStopLogicChanged. The end of a pause shows only as OnStopLogicChanged with false.
    /// </summary>
    public event QelEvent? OnPauseRoutine;

    /// <summary>True while its routines are paused by STOPLOGIC.</summary>
    public bool PauseRoutine => IsOn(STOPLOGIC);

    /// <summary>Total seconds of fight time spent in finished pauses.</summary>
    [RunTime] public float PausedTime { get; private set; }

    /// <summary>Frozen, held, knocked down or stunned: it can't walk or jump.</summary>
    public bool IsPinned =>
        GetStatusP<bool>(FROZEN) || GetStatusP<bool>(ISHOLD) || GetStatusP<bool>(ISSELFHOLD) || GetStatusP<bool>(FELL) || GetStatusP<bool>(VERTIGO);

    /// <summary>
    /// These read a bit in states, without a lookup of the immunity. StatusVal.Reset doesn't touch
    /// the bits; they follow through the update methods below.
    /// </summary>
    public bool CantLeftMoveState => IsOn(CANTLEFTMOVE);
    public bool CantRightMoveState => IsOn(CANTRIGHTMOVE);
    public bool FrozenState => IsOn(FROZEN);
    public bool IsHoldState => IsOn(ISHOLD);
    public bool IsSelfHoldState => IsOn(ISSELFHOLD);
    public bool IgnoreImpluseState => IsOn(IGNOREIMPLUSE);
    public bool IgnoreGravityState => IsOn(IGNOREGRAVITY);
    public bool VertigoState => IsOn(VERTIGO);
    public bool DiaUpState => IsOn(DIAUP);
    public bool IgnoreTransformState => IsOn(IGNORETRANSFORM);
    public bool CantSkillState => IsOn(CANTSKILL);
    public bool CantBigSkillState => IsOn(CANTBIGSKILL);
    public bool ArousalState => IsOn(AROUSAL);
    public bool CanFlyState => IsOn(CANFLY);
    public bool BlindState => IsOn(BLIND);
    public bool IgnoreHarmState => IsOn(IGNOREHARM);

    /// <summary>
    /// An override of one of these methods must call the base, or neither the bit nor the event
    /// changes. A direct call leaves the overrides as they are, so the next change to them sets the
    /// bit from GetStatusP again.
    /// </summary>
    public virtual void UpdateStopLogicChange(bool state) => Switch(STOPLOGIC, state, OnStopLogicChanged);
    public virtual void UpdateCantLeftMove(bool state) => Switch(CANTLEFTMOVE, state, OnCantLeftMoveChanged);
    public virtual void UpdateCantRightMove(bool state) => Switch(CANTRIGHTMOVE, state, OnCantRightMoveChanged);
    public virtual void UpdateFrozen(bool state) => Switch(FROZEN, state, OnFrozenChanged);
    public virtual void UpdateIsHold(bool state) => Switch(ISHOLD, state, OnIsHoldChanged);
    public virtual void UpdateIsSelfHold(bool state) => Switch(ISSELFHOLD, state, OnIsSelfHoldChanged);
    public virtual void UpdateIgnoreImpluse(bool state) => Switch(IGNOREIMPLUSE, state, OnIgnoreImpluseChanged);
    public virtual void UpdateIgnoreGravity(bool state) => Switch(IGNOREGRAVITY, state, OnIgnoreGravityChanged);
    public virtual void UpdateVertigo(bool state) => Switch(VERTIGO, state, OnVertigoChanged);
    public virtual void UpdateDiaUp(bool state) => Switch(DIAUP, state, OnDiaUpChanged);
    public virtual void UpdateIgnoreTransform(bool state) => Switch(IGNORETRANSFORM, state, OnIgnoreTransformChanged);
    public virtual void UpdateCantSkill(bool state) => Switch(CANTSKILL, state, OnCantSkillChanged);
    public virtual void UpdateCantBigSkill(bool state) => Switch(CANTBIGSKILL, state, OnCantBigSkillChanged);
    public virtual void UpdateArousal(bool state) => Switch(AROUSAL, state, OnArousalChanged);
    public virtual void UpdateCanFly(bool state) => Switch(CANFLY, state, OnCanFlyChanged);
    public virtual void UpdateBlind(bool state) => Switch(BLIND, state, OnBlindChanged);
    public virtual void UpdateIgnoreHarm(bool state) => Switch(IGNOREHARM, state, OnIgnoreHarmChanged);

    /// <summary>The current value of a status. A boolean status reads false while the unit is immune to it.</summary>
    public T GetStatusP<T>(StatusType t) => typeof(T) == typeof(bool) && IsImmuneTo(t) ? default! : statusVal.GetSecVal<T>(t);

    /// <inheritdoc cref="GetStatusP{T}(StatusType)"/>
    /// <returns>Null for 0 and for the free numbers before the immunities.</returns>
    public object? GetStatusP(StatusType t) => t <= 0 || t is > IGNORESOILDHARM and <= LastFree ? null : IsImmuneTo(t) ? false : statusVal.GetStatusObj(t);

    /// <summary>Returns false for a status that has no immunity.</summary>
    public bool TryCheckIgnoreStatus(StatusType t, out bool immune)
    {
        // FROZEN is 111, so its immunity is 311, IGNOREFROZEN. An undefined number such as 0 makes
        // StatusKind.Of throw.
        var immunity = StatusKind.Of(t).Immunity;
        immune = immunity is { } status && statusVal.GetSecVal<bool>(status);
        return immunity is not null;
    }

    /// <summary>Shows floating text at the unit's heart.</summary>
    public void ShowTitleAtUnitHeart(string title, Vector3 offset)
    {
        if (NFCamera.current?.canvas is not { } canvas) return;
        // If there is no HarmNumberManager, the arguments aren't evaluated either, so heart is
        // needed only when text is really shown.
        HarmNumberManager.current?.ShowNums(title, canvas.Transform, TrasformTool.WorldPostionToCanvas(heart!.Position + offset, canvas), NumColor.gray);
    }

    /// <summary>Updates the cached flag after a status's overrides change, and shows the immunity text if the status was blocked.</summary>
    public void __PConverChanged__NFUNIT(string key)
    {
        // Expects statusVal to be recomputed already, as OverridesChanged does. FELL and
        // CHANGESHEEP have no follower, so for them the second call made when their immunity ends
        // does nothing.
        if (followers.TryGetValue(key, out var follower))
        {
            // With IGNOREFROZEN on, a new FROZEN override makes statusVal true but GetStatusP
            // false: the update gets false and the text appears. Once the immunity is gone, the
            // last branch runs this again for FROZEN and the update gets true.
            follower.Update(this, GetStatusP<bool>(follower.State));
            if (IsImmuneTo(follower.State) && statusVal.GetSecVal<bool>(follower.State))
                ShowTitleAtUnitHeart(StatusVal.GetTypeName(StatusKind.Of(follower.State).Immunity!.Value), default);
        }
        // When an immunity ends, the status that it blocked takes effect.
        else if (StatusKind.Find(key)?.ImmuneTo is { } state && GetStatusP<bool>(state)) __PConverChanged__NFUNIT(StatusKind.Of(state).Key);
    }

    bool IsOn(StatusType state) => (states & Bit(state)) != 0;

    bool IsImmuneTo(StatusType t) => TryCheckIgnoreStatus(t, out var immune) && immune;

    void Switch(StatusType state, bool on, QelEvent<NFUnit, bool>? changed)
    {
        // Overrides can overlap. A second STOPLOGIC override stops here, so it neither restarts
        // the pause clock nor raises the event again. The toggle below also relies on this check.
        if (IsOn(state) == on) return;
        states ^= Bit(state);
        // Comes before the event, so that a handler told of the end of a pause finds PausedTime
        // already raised.
        if (state == STOPLOGIC) CountPause(on);
        try
        {
            // An exception skips the remaining handlers but goes no further than the log, so
            // OverridesChanged still raises buffChange.
            changed?.Invoke(this, on);
        }
        catch (Exception e)
        {
            Log.Error(this, e);
        }
    }

    void CountPause(bool begins)
    {
        if (begins)
        {
            // A pause from 10 to 12.5 adds 2.5 to PausedTime when it ends; until then the total
            // leaves it out.
            pauseStart = QelFixedUpdateManager.time;
            OnPauseRoutine?.Invoke();
        }
        else PausedTime += QelFixedUpdateManager.time - pauseStart;
    }

    /// <summary>
    /// Only for boolean statuses: slots are counted per value type, so SPEEDRATE and CANTATTACK
    /// both have slot 0. The 32 boolean slots fill the uint exactly; a slot of 32 would wrap round
    /// to bit 0.
    /// </summary>
    static uint Bit(StatusType state) => 1u << StatusVal.GetIndex(state);
}
