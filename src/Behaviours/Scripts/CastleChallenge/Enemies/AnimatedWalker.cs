/*
 * Finds the template's animator on waking, resets it at each start and flags death on it.
 */
namespace Keepfall.Game;

/// <summary>Base of those whose template has a state animator.</summary>
public abstract class AnimatedWalker : CastleCoreServantAttack
{
    protected StateAnimator Animator { get; private set; } = null!;

    protected override void Wake()
    {
        base.Wake();
        Animator = Object.FindBelow<StateAnimator>(inactiveToo: true)!;
    }

    protected override void Appear()
    {
        // A flag left from an earlier death would otherwise outlast the restart.
        Animator.Set("Die", false);
        Animator.Fire("Init");
    }

    protected override void Die(NFDestroyEvent? e) => Animator.Set("Die", true);
}
