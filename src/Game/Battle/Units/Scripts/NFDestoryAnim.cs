using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// A death animation that plays once when its unit is destroyed or hidden. The unit's final stop waits while the state is <c>Destorying</c>.
/// A dying unit hides its visuals, except those on the object of a death animation.
/// </summary>
public abstract class NFDestoryAnim : UnitScript
{
    public enum DestroyState
    {
        Wait,
        Destorying,
        Over,
    }

    bool runned;

    [RunTime] public DestroyState State { get; set; }

    /// <summary>Resets the animation; called at each start of the unit.</summary>
    public virtual void Init()
    {
        runned = false;
        State = DestroyState.Wait;
    }

    public void Destroy(NFDestroyEvent? e)
    {
        if (runned) return;
        runned = true;
        if (State == DestroyState.Wait) PlayDestroy(e);
    }

    /// <summary>Sets <see cref="State"/> to <c>Destorying</c> while the show runs, and to <c>Over</c> when it has finished.</summary>
    protected abstract void PlayDestroy(NFDestroyEvent? e);

    /// <summary>Delays the unit's final stop by seconds of frame time.</summary>
    protected void HoldFor(float seconds, Action? then = null)
    {
        HoldDuring(Wait());

        IEnumerator Wait()
        {
            for (var left = seconds; left > 0; left -= Time.Delta) yield return null;
            then?.Invoke();
        }
    }

    /// <summary>Delays the unit's final stop until a frame routine has ended. Tie what the routine leaves behind to <c>unit.Life</c>.</summary>
    protected void HoldDuring(IEnumerator show)
    {
        State = DestroyState.Destorying;
        if (HasUnit && unit.Active && unit.Object.ActiveInScene) unit.Life.RunFrames(unit, Play());
        else State = DestroyState.Over;

        IEnumerator Play()
        {
            try
            {
                while (show.MoveNext()) yield return show.Current;
            }
            finally
            {
                State = DestroyState.Over;
            }
        }
    }

    /// <summary>Hides the visuals below this component through the unit, which shows them again at its next start.</summary>
    protected void HiddenSelf()
    {
        if (!HasUnit) return;
        foreach (var visual in Object.FindAllBelow<Visual>()) unit.HiddenRenderer(visual);
    }
}

/// <summary>A destroy animation for units of one class.</summary>
public abstract class NFDestoryAnim<TUnit> : NFDestoryAnim where TUnit : NFUnit
{
    protected new TUnit unit => (TUnit)base.unit;

    protected override NFUnit? FindUnit() => Object.FindAbove<TUnit>();
}
