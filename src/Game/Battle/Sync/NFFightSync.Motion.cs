using System.Collections;

namespace Keepfall.Game;

/// <summary>The events that carry the motion of units and the charging of skills.</summary>
public sealed partial class NFFightSync
{
    const byte EVENT_TYPE_TRANSFORM = 2, EVENT_TYPE_STORAGE = 6;

    /// <summary>The senders, in the order in which they registered.</summary>
    readonly List<NFTransform> updateNFTransformHS = [];

    public void RegistorTransformUpdate(NFTransform trans)
    {
        if (!updateNFTransformHS.Contains(trans)) updateNFTransformHS.Add(trans);
    }

    public void UnRegistorTransformUpdate(NFTransform trans) => updateNFTransformHS.Remove(trans);

    public void AddStoargeEvent(NFStorageStateEvent e) => SendData(new() { [K_EventType] = EVENT_TYPE_STORAGE, [K_Data] = NFSerialized.Serialize(e) });

    void TransSync()
    {
        // Backwards: reading a component's type can remove it from the list.
        for (var i = updateNFTransformHS.Count - 1; i >= 0; i--)
        {
            if (!IsEnding || updateNFTransformHS[i].unit is NFRole) Report(updateNFTransformHS[i]);
        }
    }

    /// <param name="always">Also when nothing has changed since the last report.</param>
    void Report(NFTransform trans, bool always = false)
    {
        var unit = trans.unit;
        if (trans.type != NFTransformType.Sender || !unit.IsMyClient() || unit.GetInfo() is not { syncClose: false }) return;
        if (trans.GetStatus(always) is { } status)
            SendData(new() { [K_EventType] = EVENT_TYPE_TRANSFORM, [K_UnitId] = unit.id, [K_ClientId] = unit.clientId, [K_Data] = status });
    }

    static bool Move(Hashtable ht)
    {
        var info = SubjectOf(ht);
        if (info.preCreate) return false;
        if (!info.syncClose) info.unit.Live()?.trans?.SetStatus(ht.GetVal<Hashtable>(K_Data));
        return true;
    }

    static bool Charge(Hashtable ht)
    {
        var charge = NFSerialized.UnSerialize<NFStorageStateEvent>(ht[K_Data]);
        Needed(charge.storageUnit);
        NFStorage.current?.StorageEvent(charge, isSync: true);
        return true;
    }
}
