using System.Collections;

namespace Keepfall.Game;

/// <summary>The arenas of a zone, as its list shows them.</summary>
public sealed class ArenaZoneData : ArenaBaseData
{
    public int arenaZoneID;

    /// <summary>Those with a master, then an empty one, or two if there is no master. A null at the end says that there are more empty ones.</summary>
    public List<ArenaBrieflyData?> arenaBrieflyDatas = [];

    public override void Load(object? data)
    {
        if (data is not Hashtable table)
        {
            LoadError = true;
            return;
        }
        arenaZoneID = table.GetVal("zoneid", 0);
        var arenas = (HashtableTool.ToList<Hashtable>(table["data"]) ?? []).ConvertAll(row => new ArenaBrieflyData(arenaZoneID, row));
        var (held, empty) = (Sorted(true), Sorted(false));
        arenaBrieflyDatas = [.. held, .. empty.Take(held.Count > 0 ? 1 : 2)];
        if (empty.Count >= 2) arenaBrieflyDatas.Add(null);

        List<ArenaBrieflyData> Sorted(bool hasMaster) =>
            [.. arenas.Where(arena => arena.masterData is not null == hasMaster).OrderBy(static arena => arena.arenaID)];
    }

    public sealed class ArenaBrieflyData(int zone, Hashtable row)
    {
        public readonly int arenaZoneID = zone;
        public readonly int arenaID = row.GetVal("arenaid", 0);
        public readonly string arenaName = row.GetVal("arenaname", "");

        /// <summary>What the master's fights have brought. The time that he holds the arena brings more.</summary>
        public readonly int otherReward = row.GetVal("reward", 0);

        /// <summary>The server of the arena's room; an empty host stands for the game server's.</summary>
        public readonly string host = row.GetVal("host", "");
        public readonly int port = row.GetVal("port", 0);

        public readonly DateTime? keepStartTime = Time(row, "keeptime");
        public readonly bool startFight = row.GetVal("startfight", 0) == 1;
        public readonly ArenaUserData? masterData = ArenaUserData.Pair(row).Master, challengerData = ArenaUserData.Pair(row).Challenger;
    }
}
