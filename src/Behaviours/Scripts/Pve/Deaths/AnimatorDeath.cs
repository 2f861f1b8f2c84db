namespace Keepfall.Game;

/// <summary>The death of an enemy that a state animator plays.</summary>
public abstract class AnimatorDeath : NFDestoryAnim
{
    protected StateAnimator? anim { get; private set; }

    /// <summary>Seconds by which it delays the unit's final stop.</summary>
    protected abstract float Seconds { get; }

    public override void Init()
    {
        base.Init();
        anim?.Set("die", false);
        anim?.Fire("init");
    }

    protected override void Wake() => anim = Object.FindBelow<StateAnimator>(inactiveToo: true);

    protected override void PlayDestroy(NFDestroyEvent? e)
    {
        anim?.Set("die", true);
        HoldFor(Seconds);
    }
}
