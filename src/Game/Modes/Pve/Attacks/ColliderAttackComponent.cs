namespace Keepfall.Game;

/// <summary>A projectile that harms what it touches, each unit once.</summary>
public sealed class ColliderAttackComponent : TSComponent
{
    public float attack;

    /// <summary>The hardness that it can still pass through.</summary>
    public int penetrate;
    public int buffId;

    /// <inheritdoc cref="FushuItem.ignoreArrowPenetrate"/>
    public bool ignoreArrowPenetrate, ignoreArrowHarm;

    public NFUnit currentUnit = null!;
    public Shape? collider;

    /// <summary>The units that it has touched.</summary>
    public readonly HashSet<NFUnitInfo> collideUnits = [];

    public override void Load(TSEntity entity)
    {
        base.Load(entity);
        currentUnit = entity.Get<NFUnit>()!;
        collider = entity.Object.FindBelow<Shape>(inactiveToo: true);
        collideUnits.Clear();
    }

    public void SetData(FushuItem row, float attack)
    {
        this.attack = attack;
        (penetrate, buffId) = (row.chuantou, row.buffId);
        (ignoreArrowPenetrate, ignoreArrowHarm) = (row.ignoreArrowPenetrate, row.ignoreArrowHarm);
    }
}
