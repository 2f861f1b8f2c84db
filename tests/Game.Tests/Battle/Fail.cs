namespace Keepfall.Game.Tests;

/// <summary>A node that can't do its work.</summary>
public sealed class Fail : NFInstantAction
{
    protected override void Run(object? arg) => throw new InvalidOperationException("no target");
}
