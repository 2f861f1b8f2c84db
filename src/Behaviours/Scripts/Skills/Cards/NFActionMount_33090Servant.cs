namespace Keepfall.Game;

/// <summary>One of two stone lions. The one with "下标" 1 faces the enemy, the other faces back. It roars when its trees play "Attack".</summary>
[Needs("下标")]
public sealed class NFActionMount_33090Servant : UnitScript<NFServant>
{
    /// <summary>The part that is mirrored.</summary>
    public Transform scaleTransform = null!;

    StateAnimator animator = null!;

    protected override void Wake()
    {
        animator = Object.FindBelow<StateAnimator>(inactiveToo: true)!;
        unit.OnPlayAnim += (name, _, _, _, _) =>
        {
            if (Life.Alive && name == "Attack") animator.Fire("Attack");
        };
    }

    protected override void Begin()
    {
        animator.Fire("Init");
        scaleTransform.LocalScale = new(Need<int>("下标") == 1 ? 1 : -1, 1, 1);
    }
}
