using System.Numerics;

namespace Keepfall.Game;

/// <summary>The monsters that breathe fire: a puff, the fire itself and the smoke after it.</summary>
[Needs("attack")]
public abstract class FireBreather : CastleCoreServantAttack
{
    Transform mouth = null!;

    protected StateAnimator Animator { get; private set; } = null!;

    protected override void Wake()
    {
        base.Wake();
        Animator = Object.FindBelow<StateAnimator>(inactiveToo: true)!;
        mouth = Animator.Object.FindBelow<BoneFollower>(inactiveToo: true)!.Transform;
    }

    protected override void Appear()
    {
        Animator.Set("Die", false);
        Animator.Fire("Init");
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "ReadyAttack") Animator.Fire("Attack");
    }

    protected override void Die(NFDestroyEvent? e) => Animator.Set("Die", true);

    /// <summary>Starts the effect of this tag at the mouth, blowing ahead.</summary>
    protected Held<FightEffect> Breathe(string tag)
    {
        var effect = ShowEffect(EffectNamed(tag), mouth.Position, unit.Transform);
        effect.Value?.Transform.Right = unit.team!.type == TeamType.Left ? Vector3.UnitX : -Vector3.UnitX;
        return effect;
    }

    /// <summary>Ends the attack with smoke.</summary>
    protected void CloseMouth()
    {
        Breathe("fireOver");
        Animator.Fire("CancelAttack");
    }
}
