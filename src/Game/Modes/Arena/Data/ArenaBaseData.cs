using System.Collections;

namespace Keepfall.Game;

/// <summary>The answer to an arena call.</summary>
public abstract class ArenaBaseData
{
    public int code;

    /// <summary>Why the call failed, for the player.</summary>
    public object? error;

    /// <summary>A successful answer wasn't a table, so the fields have their first values.</summary>
    public bool LoadError;

    /// <summary>Reads the answer to a successful call; null for a call that isn't the arena's.</summary>
    public static ArenaBaseData? Create(string methodName, object? data, int code)
    {
        ArenaBaseData? record = methodName switch
        {
            ArenaMatchWidget._GetArenaZone_ => new ArenaZoneData(),
            ArenaMatchWidget._GetArenaData_ => new ArenaData(),
            ArenaMatchWidget._SendArenaAction_ => new SendArenaActionData(),
            _ => null,
        };
        record?.Load(record is SendArenaActionData ? code : data);
        return record;
    }

    public abstract void Load(object? data);

    /// <summary>Servers send 0 for a time that hasn't come.</summary>
    protected static DateTime? Time(Hashtable table, string key) => table.GetVal(key, 0L) is > 0 and var stamp ? GamePara.TimeStampToTime(stamp) : null;
}
