using System.Numerics;

namespace Keepfall.Game;

/// <summary>The monsters that breathe fire: a puff, the fire itself and the smoke after it.</summary>
[Needs("attack")]
public abstract class FireBreather : AnimatedWalker
{
    Transform mouth = null!;

    protected Vector3 Mouth => mouth.Position;

    protected override void Wake()
    {
        base.Wake();
        mouth = Animator.Object.FindBelow<BoneFollower>(inactiveToo: true)!.Transform;
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "ReadyAttack") Animator.Fire("Attack");
    }

    /// <summary>Starts the effect of this tag at the mouth, blowing ahead.</summary>
    protected Held<FightEffect> Breathe(string tag) => ShowAhead(tag, mouth);

    /// <summary>Ends the attack with smoke.</summary>
    protected void CloseMouth()
    {
        Breathe("fireOver");
        Animator.Fire("CancelAttack");
    }
}
