namespace Keepfall.Game;

/// <summary>A rule of a world, applied once a tick.</summary>
public abstract class TSSystem
{
    public TSWorld world { get; internal set; } = null!;

    public abstract void Update();
}

/// <summary>A rule for every entity that has a component of a type.</summary>
public abstract class TSSystem<T> : TSSystem where T : TSComponent
{
    readonly List<T> components = [];

    public override void Update()
    {
        world.GetTargetTypeComponents(components);
        foreach (var component in components)
        {
            // An earlier one may have removed this one's entity, or ended the fight.
            if (component.entity is not null) Update(component);
        }
        components.Clear();
    }

    protected abstract void Update(T component);
}
