using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// Applies events when their turn comes. One may have to wait, for its unit or for the unit's tree. Those that wait for a unit cost nothing until it
/// comes. Whatever the other client sends, trying the others takes linear time, and no step applies many.
/// </summary>
public sealed partial class NFFightSync
{
    /// <summary>Steps after which a waiting event is dropped.</summary>
    const int LongestWait = 750;

    /// <summary>Faulty events after which nothing more of the other client is read.</summary>
    const int MostFaults = 100;

    /// <summary>Events of the other client that are applied in a step. Only after a lost connection do more come at once.</summary>
    const int MostInStep = 40;

    readonly List<Waiting> waitDatas = [];

    /// <summary>Events for units that don't exist here, by unit.</summary>
    readonly Dictionary<(byte Client, int Id), List<Waiting>> early = [];

    /// <summary>Units that an event has made since the last step. At the sender their trees had given them their health by now, but not here.</summary>
    readonly HashSet<(byte Client, int Id)> newborn = [];

    /// <summary>Units of <see cref="early"/> that exist by now.</summary>
    readonly List<(byte Client, int Id)> come = [];

    /// <summary>Units with a node that goes on waiting. Their later nodes wait behind it.</summary>
    readonly HashSet<(byte Client, int Id)> held = [];

    /// <summary>Events of the other client that were applied since the last step. From <see cref="MostInStep"/> on, all later ones wait.</summary>
    int inStep;

    /// <summary>Counts the steps.</summary>
    int steps;

    /// <summary>The event that is being applied.</summary>
    Hashtable? applied;

    int faults;

    /// <summary>Logs what is wrong with an event.</summary>
    internal static void LogFault(string fault)
    {
        if (current is { applied: { } ht } relay && !IsOwn(ht)) relay.faults++;
        Log.Error(fault);
    }

    /// <summary>The unit without which an event can't be applied; null for an event that needs none.</summary>
    static (byte Client, int Id)? UnitOf(Hashtable ht)
    {
        var (client, id) = ht[K_EventType] switch
        {
            EVENT_TYPE_ACTION or EVENT_TYPE_TRANSFORM => (ht[K_ClientId], ht[K_UnitId]),
            EVENT_TYPE_HARM => Named(NFHarmEvent.TargetIndex),
            EVENT_TYPE_DESTROY or EVENT_TYPE_DESTROY2 => Named(NFDestroyEvent.TargetIndex),
            EVENT_TYPE_ADDBUFF => Named(NFNotificationAddBuffEvent.TargetIndex),
            EVENT_TYPE_CASTSKILL or EVENT_TYPE_STORAGE => Named(0),
            _ => default,
        };
        return client is byte owner && id is int number ? (owner, number) : null;

        (object?, object?) Named(int index) =>
            ht[K_Data] is object?[] values && values.ElementAtOrDefault(index) is object?[] and [var owner, var number] ? (owner, number) : default;
    }

    /// <summary>The record of the unit that a node or a motion belongs to.</summary>
    static NFUnitInfo SubjectOf(Hashtable ht) => Needed(NFUnit.GetUnit(ht.GetVal<byte>(K_ClientId), ht.GetVal<int>(K_UnitId)));

    /// <summary>An event whose unit exists isn't applied before; without one here, it names none.</summary>
    static NFUnitInfo Needed(NFUnitInfo? unit) => unit ?? throw new InvalidDataException("The event names no unit.");

    /// <summary>Called for each new record of a unit.</summary>
    internal void Meet(NFUnitInfo unit)
    {
        if (applied is not null) newborn.Add((unit.clientId, unit.id));
        if (early.ContainsKey((unit.clientId, unit.id))) come.Add((unit.clientId, unit.id));
    }

    void ApplyOrKeep(Hashtable ht)
    {
        if (IsIgnored(ht)) return;
        var arrived = new Waiting(ht, UnitOf(ht), steps);
        if (arrived.Unit is not { } unit || !early.TryGetValue(unit, out var earlier) && Exists(unit) && (IsOwn(ht) || !newborn.Contains(unit)))
        {
            if (!TryApply(arrived)) waitDatas.Add(arrived);
        }
        else if (earlier is not null) earlier.Add(arrived);
        else
        {
            early[unit] = [arrived];
            if (Exists(unit)) come.Add(unit);
        }
    }

    void ApplyWaiting()
    {
        held.Clear();
        newborn.Clear();
        inStep = 0;
        var kept = 0;
        // Oldest first: a unit's events must keep their order. One of them may make the next unit.
        for (var i = 0; i < waitDatas.Count || TakeIn(); i++)
        {
            var waiting = waitDatas[i];
            if (steps - waiting.Since < LongestWait && !TryApply(waiting)) waitDatas[kept++] = waiting;
        }
        waitDatas.RemoveRange(kept, waitDatas.Count - kept);
        if (++steps % LongestWait == 0) ForgetEarly();
    }

    /// <summary>Lets the events of units that have come take their turn. False when there are none.</summary>
    bool TakeIn()
    {
        var (waited, kept) = (waitDatas.Count, 0);
        for (var i = 0; i < come.Count; i++)
        {
            if (newborn.Contains(come[i])) come[kept++] = come[i];
            else if (early.Remove(come[i], out var events)) waitDatas.AddRange(events);
        }
        come.RemoveRange(kept, come.Count - kept);
        return waitDatas.Count > waited;
    }

    void ForgetEarly()
    {
        foreach (var (unit, events) in early)
            if (steps - events[^1].Since >= LongestWait) early.Remove(unit);
    }

    /// <summary>Whether a node of the unit waits for its turn.</summary>
    internal bool HoldsNodeOf(NFUnitInfo unit) => held.Contains((unit.clientId, unit.id));

    static bool Exists((byte Client, int Id) unit) => NFUnit.GetUnit(unit.Client, unit.Id) is not null;

    /// <summary>Its sender has sent too many faulty ones.</summary>
    bool IsIgnored(Hashtable ht) => faults >= MostFaults && !IsOwn(ht);

    /// <summary>False when the event has to wait.</summary>
    bool TryApply(Waiting waiting)
    {
        var (ht, unit, since) = waiting;
        if (IsIgnored(ht)) return true;
        var isNode = ht[K_EventType] is EVENT_TYPE_ACTION;
        if (unit is { } known && (!Exists(known) || isNode && held.Contains(known)) || !TakeTurn(ht, steps - since))
        {
            if (isNode && unit is { } one) held.Add(one);
            return false;
        }
        return true;
    }

    bool TakeTurn(Hashtable ht, int waited)
    {
        // A replay or a catch-up has all its events in time, and must apply them so.
        var isForeign = !IsOwn(ht) && ZUserData.instance is not ({ isReplay: true } or { isQuickly: true });
        if (isForeign && inStep >= MostInStep || !HandleEventData(ht, waited)) return false;
        if (isForeign) inStep++;
        return true;
    }

    /// <summary>Applies an event, and logs an error in it. False when the event has to wait.</summary>
    /// <param name="waited">Steps since the event arrived.</param>
    bool HandleEventData(Hashtable ht, int waited)
    {
        applied = ht;
        try
        {
            return Apply(ht, waited);
        }
        catch (Exception e)
        {
            var kind = ht[K_EventType] is EVENT_TYPE_DESTROY or EVENT_TYPE_DESTROY2 ? "销毁事件存在问题:\r\n" : "";
            LogFault($"{kind}{HashtableTool.ToJson(ht, 0)}\r\n{e}");
            return true;
        }
        finally
        {
            applied = null;
        }
    }

    /// <param name="Unit">See <see cref="UnitOf"/>.</param>
    /// <param name="Since">The step in which the event arrived.</param>
    readonly record struct Waiting(Hashtable Event, (byte Client, int Id)? Unit, int Since);
}
