/*
 * Writes parameters to one animator, which Wake finds below this object. Init restarts it and
 * applies the start list, and PlayDestroy applies the death list, both through Apply. In between,
 * the unit's event passes single values on through NFUnit_OnSet3DAnimState. Without an animator
 * nothing is set.
 */
namespace Keepfall.Game;

/// <summary>Sets the parameters of the unit's state animator at the start, on request and at the death.</summary>
public class NFActionMount_Set3DAnimState : NFDestoryAnim
{
    [Authored]
    public sealed class StateStruct
    {
        public string Key = "";
        public NFA_Set3DAnimState.AnimType AnimType;
        public bool bool_state;
        public int int_state;
        public float float_state;
    }

    public StateStruct[] startStateStructs = [], dieStateStructs = [];

    /// <summary>Seconds by which the death delays the unit's final stop.</summary>
    public float dieTime = 1;

    StateAnimator? animator;

    /// <summary>Raised when the death animation has finished.</summary>
    public event QelEvent? DestroyEvent;

    public override void Init()
    {
        base.Init();
        animator?.Restart();
        Apply(startStateStructs);
    }

    protected override void Wake()
    {
        animator = Object.FindBelow<StateAnimator>(inactiveToo: true);
        unit.OnSet3DAnimState += NFUnit_OnSet3DAnimState;
    }

    protected override void PlayDestroy(NFDestroyEvent? e)
    {
        Apply(dieStateStructs);
        // With no animator the death is over at once and DestroyEvent isn't raised; otherwise it
        // is raised through the callback given to HoldFor.
        if (animator is null) State = DestroyState.Over;
        else HoldFor(dieTime, () => DestroyEvent?.Invoke());
    }

    void NFUnit_OnSet3DAnimState(string key, NFA_Set3DAnimState.AnimType kind, object? value)
    {
        // Requests count only while State is Wait, so later ones can't overwrite the death's
        // parameters.
        if (State != DestroyState.Wait) return;
        // The value's type must fit the kind exactly: an int sent as Float, or a null, matches no
        // case and is ignored.
        switch (kind, value)
        {
            case (NFA_Set3DAnimState.AnimType.Trigger or NFA_Set3DAnimState.AnimType.Bool, bool on): animator?.Set(key, on); break;
            case (NFA_Set3DAnimState.AnimType.Int, int whole): animator?.Set(key, whole); break;
            case (NFA_Set3DAnimState.AnimType.Float, float number): animator?.Set(key, number); break;
        }
    }

    void Apply(StateStruct[] states)
    {
        foreach (var state in states)
        {
            // The arms combine to float, so true becomes 1 and an int_state of 3 becomes 3.0. A
            // Trigger takes the default 1, whatever bool_state holds.
            animator?.Set(state.Key, state.AnimType switch
            {
                NFA_Set3DAnimState.AnimType.Bool => state.bool_state ? 1 : 0,
                NFA_Set3DAnimState.AnimType.Int => state.int_state,
                NFA_Set3DAnimState.AnimType.Float => state.float_state,
                _ => 1,
            });
        }
    }
}
