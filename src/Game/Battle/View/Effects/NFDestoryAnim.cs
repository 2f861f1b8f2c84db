namespace Keepfall.Game;

/// <summary>A show that plays once when its unit is destroyed or hidden. The unit's removal waits while the state is <c>Destorying</c>.</summary>
public abstract class NFDestoryAnim : Component
{
    public enum DestroyState
    {
        Wait,
        Destorying,
        Over,
    }

    bool runned;

    [RunTime] public DestroyState State { get; set; }

    /// <summary>Arms the show for the unit's next life.</summary>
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

    /// <summary>Hides the pictures below this component through the unit, which shows them again in its next life.</summary>
    protected void HiddenSelf()
    {
        if (Object.FindAbove<NFUnit>() is not { } unit) return;
        foreach (var visual in Object.FindAllBelow<Visual>()) unit.HiddenRenderer(visual);
    }
}
