namespace Keepfall.Engine;

/// <summary>Acts when the state on the same object is entered, runs and is left.</summary>
public abstract class StateHook : Component
{
    public virtual void Entered(StateAnimator animator) { }

    /// <summary>Called every frame while in the state.</summary>
    public virtual void Stayed(StateAnimator animator) { }

    public virtual void Left(StateAnimator animator) { }
}
