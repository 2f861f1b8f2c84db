using System.Collections;

namespace Keepfall.Game;

/// <summary>One arena as its visitors see it.</summary>
public sealed class ArenaData : ArenaBaseData
{
    public int arenaZoneID, arenaID;
    public string arenaName = "";

    /// <inheritdoc cref="ArenaZoneData.ArenaBrieflyData.otherReward"/>
    public int otherReward;

    public bool startFight;

    /// <summary>The last one is when the last fight ended.</summary>
    public DateTime? readyTime, keepStartTime, fightTime, fightEndTime;

    public int winsCount;

    /// <summary>The player's own bet: 0 none, 1 on the master, 2 on the challenger.</summary>
    public int placeABetStatus;

    /// <summary>All stakes on each side, in coins.</summary>
    public int masterBet, challengerBet;

    public ArenaUserData? masterData, challengerData;

    public int userCount;
    public int redpacket;

    public override void Load(object? data)
    {
        if (data is not Hashtable table)
        {
            LoadError = true;
            return;
        }
        arenaZoneID = table.GetVal("zoneid", 0);
        arenaID = table.GetVal("arenaid", 0);
        arenaName = table.GetVal("arenaname", "");
        otherReward = table.GetVal("reward", 0);
        startFight = table.GetVal("startfight", 0) == 1;
        userCount = TServer.instance?.UserCount ?? table.GetVal("usercount", 0);
        redpacket = table.GetVal("redpacket", 0);
        readyTime = Time(table, "readytime");
        keepStartTime = Time(table, "keeptime");
        fightTime = Time(table, "fighttime");
        fightEndTime = Time(table, "fightendtime");
        winsCount = table.GetVal("winscount", 0);
        masterBet = table.GetVal("masterbet", 0);
        challengerBet = table.GetVal("challengerbet", 0);
        (masterData, challengerData) = ArenaUserData.Pair(table);
        placeABetStatus = 0;
    }

    public ArenaData Copy()
    {
        var copy = (ArenaData)MemberwiseClone();
        copy.TakeOwnBet();
        return copy;
    }

    /// <summary>The room's chat knows how the player has bet, not the arena's answer.</summary>
    public void TakeOwnBet()
    {
        if (TServer.instance?.GetTalkUser(ZUserData.instance?.userId ?? 0) is { } own) placeABetStatus = own.sourceData.GetVal("betstatus", 0);
    }
}
