namespace Keepfall.Game;

/// <summary>The body of a unit: its shapes, and what touches them.</summary>
public sealed class NFCollider : NFRunAbleWithMono
{
    [RunTime] public NFColliderUnit? Owner { get; private set; }
}
