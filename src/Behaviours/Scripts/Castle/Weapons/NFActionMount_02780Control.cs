namespace Keepfall.Game;

/// <summary>The keg's stand: it collapses a moment after its tree has let the keg roll.</summary>
public sealed class NFActionMount_02780Control : UnitScript<NFServant>
{
    public StateAnimator anim = null!;

    protected override void Begin()
    {
        anim.Set("Die", false);
        anim.Fire("Init");
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        // The notice comes from a death tree, so tie the wait to the unit's life, which outlasts the script's.
        if (name == "Created") unit.Life.After(unit, Need<float>(tree, "等待时间"), () => anim.Set("Die", true));
    }
}
