namespace Keepfall.Game;

/// <summary>A world of monsters within a fight.</summary>
[Placeholder("exploration")]
public class TSWorld
{
    /// <summary>Those alive.</summary>
    public readonly List<TSEntity> _EntityList = [];

    /// <summary>The component of that kind of each entity that has one.</summary>
    /// <summary>Seconds for which the world has run.</summary>
    public float recordRunTime;

    public List<T> GetTargetTypeComponents<T>() where T : TSComponent => [.. _EntityList.Select(entity => entity.Components.OfType<T>().FirstOrDefault()).OfType<T>()];
}
