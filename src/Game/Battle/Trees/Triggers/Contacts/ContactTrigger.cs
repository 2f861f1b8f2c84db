namespace Keepfall.Game;

/// <summary>The unit's body and another one touch.</summary>
public abstract class ContactTrigger : QueueTrigger<NFColliderUnit, NFCollideEvent>
{
    [NFWrites<NFCollideEvent>] public string? collideBBName;
    [NFWrites<NFUnitInfo>] public string? collideFromUnitBBName, collideToUnitBBName;

    protected override Type UnitKind => typeof(NFColliderUnit);

    protected override NFColliderUnit FindSource() => (NFColliderUnit)unit;

    protected override void Write(NFCollideEvent contact)
    {
        SetDataToBBTree(collideBBName, contact);
        SetDataToBBTree(collideFromUnitBBName, contact.from?.GetInfo());
        SetDataToBBTree(collideToUnitBBName, contact.target?.GetInfo());
    }
}
