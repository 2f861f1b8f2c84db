/*
 * Sets the active flag of the object behind a transform; one that isn't live is passed over.
 */
namespace Keepfall.Game;

/// <summary>Switches an object on or off.</summary>
public sealed class NFA_SetTransformEnable : NFInstantAction
{
    [NFReads<Transform>] public string? setTransName;
    [NFParam] public bool state;

    protected override void Run(object? arg) => Read<Transform>(setTransName).Live()?.Object.Active = state;
}
