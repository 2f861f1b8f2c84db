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

    /// <summary>Whether it also holds for components of derived types.</summary>
    protected virtual bool FindBase => false;

    public override void Update()
    {
        world.GetTargetTypeComponents(components, FindBase);
        foreach (var component in components)
        {
            // An earlier one may have removed this one's entity, or ended the fight.
            if (component.entity is not null) Update(component);
        }
        components.Clear();
    }

    protected abstract void Update(T component);
}
