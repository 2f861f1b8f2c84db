namespace DOzazuDezuded;

/// <summary>A switch that shows or hides things, by their ids, each time it is triggered.</summary>
public sealed class OnOffCube : CollideCube, IHidden, IOnOff
{
    /// <summary>The place of the id that fired last. Null before the first, and when all of a whole are ready to fire again.</summary>
    int? index;

    /// <summary>Takes who triggered it, the ids, and whether they are shown.</summary>
    public event Action<BaseItem, int[], bool>? OnTrigger;

    /// <summary>Whether the next ones are shown.</summary>
    public bool triggerShowType { get; private set; }

    protected override void _Collide(CollideEvent collision)
    {
        if (OnTrigger is null) return;
        var data = GetData<IOnOff, OnOffData>();
        var ids = data.triggerIDs;
        if (data.triggerType == TriggerType.WHOLE)
        {
            if (index is not null && !data.canReverse) return;
            index = index is null ? ids.Length : null;
            OnTrigger(collision.baseItem!, [.. ids], triggerShowType);
            triggerShowType = !triggerShowType;
        }
        else if (data.triggerType != TriggerType.NONE && ids.Length > 0 && Next(data.triggerType == TriggerType.STACK, ids.Length, data.canReverse) is { } next)
            OnTrigger(collision.baseItem!, [ids[next]], triggerShowType);
    }

    protected override void UnSerialize(byte[] payload, ref int position, TypesById types)
    {
        base.UnSerialize(payload, ref position, types);
        index = null;
        triggerShowType = GetData<IOnOff, OnOffData>().startTriggerShowType;
    }

    /// <returns>Null once all have fired and there is no way back.</returns>
    int? Next(bool isStack, int count, bool canReverse)
    {
        // What is hidden first off a stack is its last.
        var back = isStack && !triggerShowType;
        index = index is { } last ? last + (back ? -1 : 1) : back ? count - 1 : 0;
        if (index >= 0 && index < count) return index;
        if (!canReverse) return null;
        triggerShowType = !triggerShowType;
        return index = isStack && !back ? count - 1 : 0;
    }
}
