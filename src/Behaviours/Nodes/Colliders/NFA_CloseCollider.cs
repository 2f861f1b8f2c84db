namespace Keepfall.Game;

/// <summary>Switches a unit's first shape off.</summary>
public sealed class NFA_CloseCollider : NFColliderAction
{
    protected override void Change(NFCollider collider) => collider.Object.FindBelow<Shape>()?.Enabled = false;
}
