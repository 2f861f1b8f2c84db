namespace Keepfall.Game;

/// <summary>A castle part whose look is driven by state animators.</summary>
public abstract class AnimatorMachineScript : UnitScript<NFServant>
{
    public StateAnimator[] anims = [];

    public void PlayAnim_SetTrigger(string name)
    {
        foreach (var animator in anims) animator.Fire(name);
    }

    protected override void Wake()
    {
        unit.OnHarm += harm =>
        {
            if (Life.Alive && Flinches(harm)) PlayAnim_SetTrigger("gethit");
        };
        unit.OnPlayAnim += (name, _, _, _, _) =>
        {
            if (Life.Alive) Requested(name);
        };
    }

    protected virtual bool Flinches(NFHarmEvent harm) => true;

    /// <summary>Called when a tree requests an animation.</summary>
    protected abstract void Requested(string animation);
}
