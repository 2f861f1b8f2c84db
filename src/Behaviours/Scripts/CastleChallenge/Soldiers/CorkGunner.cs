namespace Keepfall.Game;

/// <summary>Hits its target as it fires.</summary>
[Needs("attack")]
public sealed class CorkGunner : AnimatedWalker
{
    /// <summary>Seconds from the shot to the next step.</summary>
    const float ShotTime = .5f;

    /// <summary>The muzzle.</summary>
    public Transform fire = null!;

    QelRoutine? waitAttackOverTask;

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "ReadyAttack") Animator.Fire("Attack");
        if (name != "Attack") return;
        Strike(Target, Need<float>(tree, "attack"));
        ShowAhead("fire", fire);
        waitAttackOverTask?.Stop();
        waitAttackOverTask = After(ShotTime, () => Animator.Fire("CancelAttack"));
    }

    protected override void Die(NFDestroyEvent? e)
    {
        base.Die(e);
        Links.Play(EffectNamed("fire"), fire.Position);
    }
}
