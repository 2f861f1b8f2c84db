using System.Collections;
using static Keepfall.Game.BigMapEventType;
using static Keepfall.Game.NoviceES;

namespace Keepfall.Game;

/// <summary>What the server has said will happen on the expedition's map. It shows when the wagon gets there.</summary>
public static partial class BigMapWidgetTools
{
    /// <summary>The server's records of the events.</summary>
    [OfPlayer] public static readonly Dictionary<GridPos, Hashtable> PATH_MOVE_EVENT_DIC = [];

    /// <param name="events">The server's list. A later event on a cell takes the place of the earlier one.</param>
    public static void RecordPathMoveEventDic(object? events)
    {
        foreach (var record in HashtableTool.ToList<Hashtable>(events) ?? [])
            if (GamePara.bigmap_goodsHts.GetValueOrDefault(record.GetVal("posid", 0)) is { } cell)
                PATH_MOVE_EVENT_DIC[new(cell.GetVal("x", 0), cell.GetVal("y", 0))] = record;
    }

    /// <summary>What an event brings: the same list for each call, so that counters can leave it out until it is shown.</summary>
    public static List<Prize> PrizesOf(Hashtable record)
    {
        const string Read = "prizes";
        if (record[Read] is List<Prize> known) return known;
        var prizes = ZUITool.instance!.HashtableToPrizes(record.GetVal<Hashtable>("prize_tb"));
        record[Read] = prizes;
        return prizes;
    }

    /// <summary>Shows the event of a cell.</summary>
    /// <returns>Complete when the player has closed its dialog; null if nothing happens there.</returns>
    public static QelRequest? TriggerPathMoveEvent(GridPos cell)
    {
        if (!PATH_MOVE_EVENT_DIC.Remove(cell, out var record) || GamePara.bigmap_event.GetValueOrDefault(record.GetVal("event_id", 0)) is not { } row)
            return null;
        if ((BigMapEventType)row.GetVal("event_type", 0) is PhysicalPowerChange or MilitaryPowerChange)
            return ZUITool.instance?.Open<BigMapChangeEventDialog>()?.Open(record, row);
        Dispatch(E_Adcenture_event2);
        return ZUITool.instance?.Open<BigMapOnceEventDialog>()?.Open(record, row);
    }

    /// <summary>Changes what an event is about: the player's stamina, or his power on the map.</summary>
    /// <returns>Its name for messages.</returns>
    public static string ApplyEvent(BigMapEventType type, int number)
    {
        var isPower = type is MilitaryPowerChange or MilitaryPowerAdd or MilitaryPowerReduce;
        if (isPower) BigMapWidget.instance?.powerInfoController.AddPower(number);
        else BigMapWidget.instance?.bigMapPlayer.tiliController.AddPhysicalPower(number);
        return $"<color=#A6EA45>{(isPower ? "战力" : "体力")}</color>";
    }
}
