namespace Keepfall.Game;

/// <summary>Restores the contact filter of a unit's row and switches all its shapes on.</summary>
public sealed class NFA_OpenRoleCollider : NFColliderAction
{
    protected override void Change(NFCollider collider)
    {
        collider.ResetFilter();
        foreach (var shape in collider.colls) shape.Enabled = true;
    }
}
