namespace Keepfall.Game;

/// <summary>A monster that runs at its target to explode there.</summary>
public sealed class ExplosiveComponent : TSComponent
{
    /// <summary>Units a second.</summary>
    public float speed;
    public bool isRun;
    public NFUnit currentUnit = null!;
    public Shape? collider2D;

    public override void Load(TSEntity entity)
    {
        base.Load(entity);
        isRun = false;
        currentUnit = entity.Get<NFUnit>()!;
        collider2D = entity.Object.FindBelow<Shape>(inactiveToo: true);
    }
}
