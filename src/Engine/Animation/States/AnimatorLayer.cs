/*
 * Runs one state machine and shows its current state on the skeleton track numbered like the
 * layer. Enter leaves the old state, restarts the clock and starts the animation before telling
 * the hooks. Advance moves the clock, makes the timed calls, runs the hooks and then takes due
 * transitions. Calls and hooks may change the state, so the loops stop once Now differs from the
 * state they began with.
 */
namespace Keepfall.Engine;

/// <summary>One of the state machines that run side by side in an animator.</summary>
sealed class AnimatorLayer(StateAnimator animator, int number)
{
    /// <summary>Limit on transitions per frame, so that a cycle of instant ones can't hang.</summary>
    const int MostChanges = 8;

    public readonly List<AnimatorState> States = [];
    StateHook[] hooks = [];
    double time, told;
    float duration;
    Playback? playback;

    public AnimatorState? Now { get; private set; }

    public float Weight
    {
        get;
        set
        {
            field = value;
            if (playback is not null) playback.Weight = value;
        }
    } = 1;

    public AnimatorState? Find(string name)
    {
        foreach (var state in States)
            if (state.Name == name) return state;
        return null;
    }

    public void EnterFirst()
    {
        // The Any state only lends its transitions to the others, so it can't be the starting one.
        if (States.Find(static s => s.Name != AnimatorState.Any) is { } first) Enter(first);
    }

    public void Leave()
    {
        // Now is cleared before the hooks run, so a nested Leave returns at once.
        var left = Now;
        Now = null;
        if (left is null) return;
        foreach (var hook in hooks) hook.Left(animator);
    }

    public void Enter(AnimatorState state)
    {
        Leave();
        Now = state;
        time = 0;
        told = Moments<TimedCall>.Start;
        duration = animator.DurationOf(state);
        hooks = state.Get<StateHook>() is null ? [] : [.. state.Object.Components.ToArray().OfType<StateHook>()];
        Show(state);
        foreach (var hook in hooks)
        {
            if (Now != state) return;
            hook.Entered(animator);
        }
    }

    public void Advance(double seconds)
    {
        if (Now is not { } state) return;
        time += seconds * state.Speed;
        if (playback is not null) playback.Speed = animator.Speed * state.Speed;
        var from = told;
        // Moved on before the calls run, because a call may enter a state and Enter's reset of it
        // must stand.
        told = time;
        foreach (var call in new Moments<TimedCall>(state.Calls, from, time, state.Loop ? duration : 0))
        {
            animator.Tell(call);
            if (Now != state) return;
        }
        foreach (var hook in hooks)
        {
            hook.Stayed(animator);
            if (Now != state) return;
        }
        for (var i = 0; i < MostChanges && Change(); i++) { }
    }

    bool Change()
    {
        var state = Now!;
        // Counted in passes: 3 seconds of a 2 second state give 1.5. A state without a duration
        // counts as played through at once.
        var played = duration > 0 ? (float)(time / duration) : 1;
        var change = Find(AnimatorState.Any) is { } any ? FindDue(any, played) : null;
        change ??= FindDue(state, played);
        if (change is null) return false;
        change.UseTriggers(animator);
        if (Find(change.To) is { } next) Enter(next);
        else Log.Error($"{state.Object.Path}: the animator has no state '{change.To}'");
        // False after re-entering the same state, which ends the loop in Advance for this frame.
        return Now is not null && Now != state;
    }

    StateChange? FindDue(AnimatorState state, float played)
    {
        foreach (var change in state.Next)
            if (change.IsDue(animator, played)) return change;
        return null;
    }

    void Show(AnimatorState state)
    {
        var skeleton = animator.Get<Skeleton>();
        // A state without an animation lets lower layers show again.
        if (state.Animation == "" && playback is { Playing: true }) skeleton?.PlayNothing(number, skeleton.Mix);
        // Dropped first, so that Weight and Advance no longer touch the old playback if a
        // ClipPlayer takes the animation.
        playback = null;
        if (state.Animation == "" || animator.Get<ClipPlayer>()?.Play(state.Animation) == true) return;
        playback = skeleton?.Play(number, state.Animation, state.Loop);
        if (playback is not null) (playback.Weight, playback.Speed) = (Weight, animator.Speed * state.Speed);
    }
}
