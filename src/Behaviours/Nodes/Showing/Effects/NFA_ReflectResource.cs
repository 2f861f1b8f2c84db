namespace Keepfall.Game;

/// <summary>Names a resource that the tree depends on. It does nothing when it runs.</summary>
public sealed class NFA_ReflectResource : NFInstantAction
{
    [NFParam] public string? resource;

    protected override void Run(object? arg) { }
}
