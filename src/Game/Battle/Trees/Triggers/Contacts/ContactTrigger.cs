/*
 * Writes one contact and the info of both its units to the tree; a subclass only picks the
 * collider event that Handler subscribes to.
 */
namespace Keepfall.Game;

/// <summary>Base of the triggers for a single contact of the unit's collider.</summary>
public abstract class ContactTrigger : QueueTrigger<NFColliderUnit, NFCollideEvent>
{
    [NFWrites<NFCollideEvent>] public string? collideBBName;
    [NFWrites<NFUnitInfo>] public string? collideFromUnitBBName, collideToUnitBBName;

    protected override Type UnitKind => typeof(NFColliderUnit);

    protected override NFColliderUnit FindSource() => (NFColliderUnit)unit;

    protected override void Write(NFCollideEvent contact)
    {
        SetDataToBBTree(collideBBName, contact);
        // A contact without a unit on this side is still written, with null as the value.
        SetDataToBBTree(collideFromUnitBBName, contact.from?.GetInfo());
        SetDataToBBTree(collideToUnitBBName, contact.target?.GetInfo());
    }
}
