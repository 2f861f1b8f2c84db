using System.Collections;

namespace Keepfall.Game;

/// <summary>The player's fights, and what the modes with fights of their own keep.</summary>
public sealed partial class ZUserData
{
    /// <summary>How the fight under way was set up.</summary>
    public FightDataStruct? fightData;

    /// <summary>The play type of the fight under way.</summary>
    public string? fightType => fightData?.type;

    /// <summary>The kind of the fight that is coming: "trophy" is the tournament.</summary>
    public string matchType = "";

    /// <summary>The player looks on at the fight of others.</summary>
    public bool isWatch;

    /// <summary>Whose fight that is.</summary>
    public int watchUserId;

    /// <summary>Offers to fight that wait for an answer, the oldest first.</summary>
    public readonly List<Hashtable> challengeData = [];

    /// <summary>The tournament.</summary>
    public Hashtable? TrophyData { get; private set; }

    /// <summary>The hero challenges.</summary>
    public Hashtable? ChallengeInfo { get; private set; }

    /// <summary>Today's raid boss.</summary>
    public Hashtable? DoubleBossData { get; private set; }

    /// <summary>Forgets the offers of a player.</summary>
    public void DeleChallengeData(Hashtable offer)
    {
        var sender = offer.GetVal("userid", 0);
        challengeData.RemoveAll(other => other.GetVal("userid", 0) == sender);
    }

    public void FlushAllTrophys(Action? then = null) => Load("InitTropyhGame", data => TrophyData = data as Hashtable, then);

    public void FlushAllChallenges(Action? then = null) => Load("GetChallengeInfo", data => ChallengeInfo = data as Hashtable, then);

    public void FlushDoubleBossData(Action? then = null) => Load("GetTodayBossInfo", data => DoubleBossData = data as Hashtable, then);
}
