namespace Keepfall.Game;

/// <summary>Something that lives in a world of monsters.</summary>
[Placeholder("exploration")]
public sealed class TSEntity : Component
{
    [RunTime] public readonly List<TSComponent> Components = [];
}
