namespace Keepfall.Game;

/// <summary>Switches a unit's first shape on.</summary>
public sealed class NFA_OpenCollider : NFColliderAction
{
    protected override void Change(NFCollider collider) => collider.Object.FindBelow<Shape>()?.Enabled = true;
}
