namespace Keepfall.Game;

/// <summary>A monster, or something else in a <see cref="TSWorld"/>.</summary>
[Placeholder("exploration")]
public sealed class TSEntity : Component
{
    [RunTime] public readonly List<TSComponent> Components = [];
}
