namespace Keepfall.Game;

/// <summary>Does nothing: a junction for transitions.</summary>
public sealed class NFA_Empty : NFInstantAction
{
    protected override void Run(object? arg) { }
}
