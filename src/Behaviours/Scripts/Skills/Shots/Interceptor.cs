namespace Keepfall.Game;

/// <summary>
/// A projectile that meets every opposing one, also the many that pass through each other: it can be shot down, and it breaks what is
/// weaker. Its own row must not ignore projectiles.
/// </summary>
public sealed class Interceptor : UnitScript<NFArrow>
{
    readonly HashSet<NFCollider> touching = [];

    protected override void Begin() => EachStep(Meet);

    void Meet()
    {
        if (!unit.nfCollider.Active) return;
        touching.Clear();
        NFPhysic2D.CheckCollider(unit.nfCollider, touching, ignoreTargetFilter: true);
        foreach (var other in touching)
            if (other is { allIgnore: false, Owner: NFArrow { isDes: false } } && !unit.isDes) unit.nfCollider.MyTrigger(other, each: true);
    }
}
