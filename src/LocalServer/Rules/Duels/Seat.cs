namespace Keepfall.LocalServer;

/// <summary>One side of a room. Times are those of <see cref="DuelHall.Now"/>.</summary>
/// <param name="host">Of a resident: the client that decides for it; 0 when the other side's does.</param>
sealed class Seat(Contender contender, int host = 0)
{
    public const int Loaded = 100;

    /// <summary>Seconds in which the server surely notices a lost connection. Only then does <see cref="Room.AwayLimit"/> begin.</summary>
    const double NoticeTime = 15;

    /// <summary>Events a second, as in the busiest fight, and how many may come at once when a lost connection is back.</summary>
    const double EventRate = 60, MostAtOnce = EventRate * (NoticeTime + Room.AwayLimit);

    /// <summary>Events that its client may send at <see cref="countedAt"/>.</summary>
    double credit = MostAtOnce;

    double countedAt;

    public int Id => contender.User.id;

    /// <summary>The side's client id; 0 is the left one.</summary>
    public int Index => contender.User.index;

    public bool IsResident => contender.User.isNpc;

    /// <summary>The player id with which the client that decides for this side logs in; 0 without one of its own.</summary>
    public int ClientId => contender.User.isNpc ? host : contender.User.id;

    public int Strength => contender.Strength;

    public int Hero => contender.Formation.roleid;

    /// <summary>The hero and all skills of his deck.</summary>
    public IEnumerable<int> Cards => [Hero, .. ZMethodTool.Split($"{contender.Formation.skills},{contender.Formation.originalskills}", ',', 0)];

    /// <summary>As it was when the duel began.</summary>
    public FightRecords.Side Record => new(Id, contender.User.name ?? "", Hero, contender.User.headbox, contender.User.weiwang);

    /// <summary>The fight connection; null until the player has entered the room.</summary>
    public Session? Session { get; set; }

    /// <summary>When the player was last known to be connected.</summary>
    public double LastSeen { get; set; }

    /// <summary>Of the loading, in percent.</summary>
    public int Progress { get; set; } = contender.User.isNpc && host == 0 ? Loaded : 0;

    public int StarsLost { get; set; }

    /// <summary>0 to 1.</summary>
    public float Health { get; set; } = 1;

    /// <summary>What the client says that its cards have earned in this duel.</summary>
    public int SkillCoins { get; set; }

    public Deeds Deeds { get; } = new();

    /// <summary>When the other side's client first said that this hero has fallen, and its own hasn't yet shown it alive since.</summary>
    public double? SeenFall { get; set; }

    public bool IsDead { get; set; }

    /// <summary>After the verdict, its client has sent its last event.</summary>
    public bool IsDone { get; set; }

    public bool GaveUp { get; set; }

    /// <summary>Has been without a connection for too long.</summary>
    public bool IsAway { get; set; }

    public bool HasLeft => GaveUp || IsAway;

    /// <summary>Counts events that its client has sent. False for good once there have been more than any fight can make.</summary>
    public bool Admits(int events, double now)
    {
        if (credit >= 0) credit = Math.Min(MostAtOnce, credit + EventRate * (now - countedAt)) - events;
        countedAt = now;
        return credit >= 0;
    }
}
