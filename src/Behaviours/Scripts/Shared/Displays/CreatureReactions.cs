namespace Keepfall.Game;

/// <summary>Sets the bool "Move" of the animator on this object while its servant moves, and fires "Harm" when it is hurt.</summary>
public sealed class CreatureReactions : UnitScript<NFServant>
{
    /// <summary>False where the servant's own script plays its hits.</summary>
    public bool flinches = true;

    StateAnimator animator = null!;

    protected override void Wake()
    {
        animator = Get<StateAnimator>()!;
        unit.OnHPChanged += damage =>
        {
            if (flinches && damage > 0 && Life.Alive) animator.Fire("Harm");
        };
    }

    protected override void OnFrame()
    {
        if (Life.Alive) animator.Set("Move", unit.trans is { speed.X: not 0 } or { carried: true });
    }
}
