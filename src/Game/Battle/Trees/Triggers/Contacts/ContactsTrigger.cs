/*
 * Hands a whole batch of contacts to the tree as parallel lists plus a count, so one event leads
 * to one Check; a subclass only picks the collider event.
 */
namespace Keepfall.Game;

/// <summary>Base of the triggers for all contacts of the unit's collider in one step.</summary>
public abstract class ContactsTrigger : EventTrigger<NFColliderUnit, NFCollideEvent[]>
{
    [NFWrites<List<NFCollideEvent>>] public string? collideBBNames;
    [NFWrites<List<NFUnitInfo>>] public string? collideFromUnitBBNames, collideToUnitBBNames;
    [NFWrites<int>] public string? collidesCount;

    protected override Type UnitKind => typeof(NFColliderUnit);

    protected override NFColliderUnit FindSource() => (NFColliderUnit)unit;

    protected override void Write(NFCollideEvent[] contacts)
    {
        // The same index in these three lists means the same contact: missing units stay in as
        // null entries, which keeps the lists aligned.
        WriteAll(collideBBNames, contacts, static contact => contact);
        WriteAll(collideFromUnitBBNames, contacts, static contact => contact.from?.GetInfo());
        WriteAll(collideToUnitBBNames, contacts, static contact => contact.target?.GetInfo());
        SetDataToBBTree(collidesCount, contacts.Length);
    }

    void WriteAll<T>(string? name, NFCollideEvent[] contacts, Func<NFCollideEvent, T> read)
    {
        // Without a name the list isn't built at all.
        if (!name.IsNullOrEmpty()) SetDataToBBTree(name, contacts.Select(read).ToList());
    }
}
