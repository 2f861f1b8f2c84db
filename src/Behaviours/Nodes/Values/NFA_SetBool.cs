/*
 * Writes the flag set on the node to a tree value.
 */
namespace Keepfall.Game;

public sealed class NFA_SetBool : NFInstantAction
{
    [NFParam] public bool value;
    [NFWrites<bool>(Needed = true)] public string? setTarget;

    protected override void Run(object? arg) => Write(setTarget, value);
}
