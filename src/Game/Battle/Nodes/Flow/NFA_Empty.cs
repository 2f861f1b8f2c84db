namespace Keepfall.Game;

/// <summary>Does nothing: a place where ways meet.</summary>
public sealed class NFA_Empty : NFInstantAction
{
    protected override void Run(object? arg) { }
}
