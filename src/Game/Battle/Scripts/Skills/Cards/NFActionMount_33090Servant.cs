namespace Keepfall.Game;

/// <summary>A stone lion. That with "下标" 1 faces the opposing side and the other faces it. It roars when its trees play "Attack".</summary>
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
