namespace Keepfall.Game;

/// <summary>Lets a unit pass through heroes. Undoes earlier ignore nodes.</summary>
public sealed class NFA_IgnoreRoleCollider : NFColliderAction
{
    protected override void Change(NFCollider collider)
    {
        if (collider.unit?.GetInfo() is { destroyed: false }) collider.IgnoreRoleFilter();
    }
}
