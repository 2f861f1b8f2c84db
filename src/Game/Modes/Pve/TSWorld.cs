namespace Keepfall.Game;

/// <summary>A world of monsters within a fight.</summary>
[Placeholder("exploration")]
public class TSWorld
{
    /// <summary>The living entities.</summary>
    public readonly List<TSEntity> _EntityList = [];

    /// <summary>Seconds for which the world has run.</summary>
    public float recordRunTime;

    /// <summary>The component of this type of each entity that has one.</summary>
    public List<T> GetTargetTypeComponents<T>() where T : TSComponent =>
        [.. _EntityList.Select(entity => entity.Components.OfType<T>().FirstOrDefault()).OfType<T>()];
}
