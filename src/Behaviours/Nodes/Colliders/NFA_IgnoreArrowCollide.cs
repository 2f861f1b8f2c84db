namespace Keepfall.Game;

/// <summary>Lets a unit pass through projectiles. Undoes earlier ignore nodes.</summary>
public sealed class NFA_IgnoreArrowCollide : NFColliderAction
{
    protected override void Change(NFCollider collider) => collider.IgnoreArrowFilter();
}
