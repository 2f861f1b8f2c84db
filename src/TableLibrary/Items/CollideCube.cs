/*
 * Filters collisions by the kind of the other item. Collide is sealed, so a subclass puts its
 * reaction in _Collide, which runs before the event is raised. The trigger kinds lie outside the
 * slots and are therefore appended to the item's bytes.
 */
namespace DOzazuDezuded;

/// <summary>Reacts when an item of one of its trigger kinds touches it.</summary>
public abstract class CollideCube : BaseEntityItem
{
    SHashSet<ItemTypeEnum> triggerTypeHS = [];

    /// <summary>Takes the item that touched it, after its reaction.</summary>
    public event Action<BaseItem>? TriggerOnOffsetEvent;

    public bool HasTirggerType(ItemTypeEnum type) => triggerTypeHS.Contains(type);

    public void AddTriggerType(ItemTypeEnum type) => triggerTypeHS.Add(type);

    public void RemoveTriggerType(ItemTypeEnum type) => triggerTypeHS.Remove(type);

    public sealed override void Collide(CollideEvent collision)
    {
        // An item without a kind is ignored, and so is a collision without an item.
        if (collision.baseItem is not { ItemType: { } type } other || !HasTirggerType(type)) return;
        _Collide(collision);
        TriggerOnOffsetEvent?.Invoke(other);
    }

    protected abstract void _Collide(CollideEvent collision);

    protected override byte[] Serialize(TypeIds ids) => SerializeAppendData(base.Serialize(ids), ids, triggerTypeHS);

    protected override void UnSerialize(byte[] payload, ref int position, TypesById types)
    {
        base.UnSerialize(payload, ref position, types);
        // Bytes without the appended set give an empty set, so nothing triggers until a kind is
        // added.
        triggerTypeHS = (SHashSet<ItemTypeEnum>?)UnSerializeAppedData(payload, ref position, types, typeof(SHashSet<ItemTypeEnum>))[0] ?? [];
    }
}
