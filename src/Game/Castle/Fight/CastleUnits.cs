namespace Keepfall.Game;

/// <summary>Helpers for the units of a castle's parts.</summary>
public static class CastleUnits
{
    public static bool IsAlive(NFUnitInfo? record) => !NFUnitInfoTools.CheckNoneOrDes(record);

    /// <summary>Lets a part destroy itself, on this client only: both clients come to the same result.</summary>
    public static void Collapse(NFUnitInfo? record)
    {
        if (IsAlive(record)) record!.unit!.MyDestroy(NFDestroyEvent.OfItself(record.unit));
    }

    /// <summary>Destroys a part that a fall has hit. That depends on when the supports broke, so the deciding client tells both.</summary>
    public static void Crush(NFUnitInfo? record)
    {
        if (IsAlive(record)) record!.unit!.MyDestroySync(NFDestroyEvent.OfItself(record.unit));
    }

    /// <summary>Calls back at the unit's next destruction, unless its life ends without one.</summary>
    public static void OnceDestroyed(this NFUnit unit, Action callback)
    {
        unit.OnMyDestroy += Handle;
        unit.Life.OnEnd(() => unit.OnMyDestroy -= Handle);

        void Handle(NFDestroyEvent? _)
        {
            unit.OnMyDestroy -= Handle;
            callback();
        }
    }

    /// <summary>The entry of a key, created if it is missing.</summary>
    public static T Slot<TKey, T>(this Dictionary<TKey, T> table, TKey key) where TKey : notnull where T : new() =>
        table.TryGetValue(key, out var known) ? known : table[key] = new();
}
