namespace Keepfall.LocalServer;

/// <summary>One duel from the match to the verdict. It is never saved: when the server stops, the duel is void.</summary>
/// <param name="host">The id with which a client that the server has started logs in, to decide for two residents.</param>
sealed class Room(int id, RoomKind kind, Contender left, Contender right, double opened, Action<FightDataStruct>? arrange = null, int host = 0)
{
    /// <summary>Seconds from the match until both players must have entered the room, and have loaded the fight.</summary>
    const double EnterLimit = 30, LoadLimit = 90;

    /// <summary>A player who is without a connection for so many seconds has left.</summary>
    public const double AwayLimit = 30;

    /// <summary>Seconds between the first reported death and the verdict, so that both heroes can fall in a draw.</summary>
    const double DeathWait = 1;

    /// <summary>Seconds that even the most uneven duel takes. A death that is reported earlier ends it only then.</summary>
    const double ShortestDuel = 25;

    /// <summary>Seconds. A client whose hero lives reports it more often. One that doesn't after the other side has seen its hero fall agrees.</summary>
    const double LongestSilence = 12;

    /// <summary>The share of health by which a hero must lead when the stars are even.</summary>
    const float HealthLead = .05f;

    double? started, firstDeath;

    /// <summary>The number of the next frame; one is sent each second.</summary>
    int frame;

    public int Id => id;

    public RoomKind Kind => kind;

    public Hashtable Setup { get; } = Complete(Contender.Setup(left, right, kind), kind, arrange);

    public Seat[] Seats { get; } = [new(left, host), new(right)];

    public Relay Relay { get; } = new();

    /// <summary>By watcher, the seat whose side it sees.</summary>
    public Dictionary<int, Seat> WatchedSides { get; } = [];

    /// <summary>The seats of players, which the end of the duel concerns.</summary>
    public IEnumerable<Seat> People => Seats.Where(static seat => !seat.IsResident);

    /// <summary>The seats with a client of their own.</summary>
    public IEnumerable<Seat> Clients => Seats.Where(static seat => seat.ClientId != 0);

    /// <summary>The left side's client decides for both.</summary>
    public bool HasResident => Seats[1].IsResident;

    /// <summary>Its events go through the server, so it can be watched. Otherwise a client plays alone against its resident.</summary>
    public bool IsRelayed => !HasResident || kind.FightType == GamePara.FIGHT_TYPE_ARENA_WAR;

    public bool AllEntered => Clients.All(static seat => seat.Session is not null);

    public bool HasStarted => started is not null;

    /// <summary>When all had loaded the fight.</summary>
    public double? Started => started;

    /// <summary>Who is to blame when it is void: those who left, else those who never entered, else those who haven't loaded it.</summary>
    public IEnumerable<Seat> Missing =>
        People.Any(static seat => seat.HasLeft) ? People.Where(static seat => seat.HasLeft)
        : HasStarted ? []
        : People.Where(seat => AllEntered ? seat.Progress < Seat.Loaded : seat.Session is null);

    /// <summary>It has lasted as long as a duel can.</summary>
    public bool IsSerious(double now) => now - started >= ShortestDuel;

    /// <summary>Two people were there at the verdict, so their clients still have events to exchange.</summary>
    public bool BothPresent => HasStarted && !HasResident && !Seats[0].HasLeft && !Seats[1].HasLeft;

    /// <summary>When the verdict was given, and the left side's outcome.</summary>
    public (double Time, Outcome? OfLeft)? Verdict { get; set; }

    /// <summary>After the verdict, neither client has anything left to say. Only watchers can still enter.</summary>
    public bool IsOver { get; set; }

    /// <summary>The watchers have been sent the outcome.</summary>
    public bool WatchersKnowEnd { get; set; }

    /// <summary>A void duel counts as a draw.</summary>
    public Outcome OutcomeOf(Seat seat, Outcome? ofLeft) =>
        ofLeft is null or Outcome.Draw ? Outcome.Draw : (ofLeft == Outcome.Win) == (seat.Index == 0 || kind.AreAllies) ? Outcome.Win : Outcome.Loss;

    public Seat? SeatOf(int userId) => Seats[0].Id == userId ? Seats[0] : Seats[1].Id == userId ? Seats[1] : null;

    /// <summary>The seat that the client with this login decides for.</summary>
    public Seat? SeatOfClient(int clientId) => Array.Find(Seats, seat => seat.ClientId == clientId && clientId != 0);

    public Seat Opposite(Seat seat) => Seats[1 - seat.Index];

    /// <summary>A client is believed at once about its own hero, and about one without a client.</summary>
    public void ReportDeath(Seat dead, Seat by, double now)
    {
        if (dead == by || dead.ClientId == 0) Fall(dead, now);
        else dead.SeenFall ??= now;
    }

    /// <summary>Sends the frames that are due, and notices who has been away too long.</summary>
    public void Tick(double now)
    {
        if (started is null && Array.TrueForAll(Seats, seat => seat.Progress == Seat.Loaded)) started = now;
        // The verdict and what follows from it are about those who were here then.
        if (Verdict is null)
            foreach (var seat in Clients) Look(seat, now);
        for (; now - started >= frame; frame++)
        {
            var message = Message.Write(null, 0, [new Hashtable { [FrameSync.FRAMEID] = frame }]);
            foreach (var seat in Clients) seat.Session?.Send(message);
        }
    }

    /// <summary>Whether the duel is over.</summary>
    /// <param name="ofLeft">The left side's outcome; null when the duel is void.</param>
    public bool IsDecided(double now, out Outcome? ofLeft)
    {
        ofLeft = null;
        var (a, b) = (Seats[0], Seats[1]);
        if (!HasStarted) return a.HasLeft || b.HasLeft || now - opened > (AllEntered ? LoadLimit : EnterLimit);
        if (kind.AreAllies) return Array.TrueForAll(Seats, static seat => seat.HasLeft || seat.ClientId == 0);
        if (firstDeath is not null)
        {
            ofLeft = Compare(b.IsDead.CompareTo(a.IsDead));
            return now - firstDeath >= DeathWait && now - started >= ShortestDuel;
        }
        if (a.HasLeft || b.HasLeft)
        {
            var (gone, other) = a.HasLeft ? (a, b) : (b, a);
            // Two lines that broke together are nobody's fault. Giving up while the other's is broken is.
            if (other.ClientId == 0 || other.Session is { IsClosed: false } || gone.GaveUp && !other.HasLeft) ofLeft = a.HasLeft ? Outcome.Loss : Outcome.Win;
            return true;
        }
        if (kind.FightType == GamePara.FIGHT_TYPE_DEADBALL)
        {
            // The clients end it by a death as soon as one side leads in the death mode.
            ofLeft = Outcome.Draw;
            return frame > Tables.Parameters.Int("deadballnormaltime") + Tables.Parameters.Int("deadballdeadtime");
        }
        var lead = a.Health - b.Health;
        ofLeft = Compare(a.StarsLost != b.StarsLost ? b.StarsLost - a.StarsLost : Math.Abs(lead) > HealthLead ? Math.Sign(lead) : 0);
        return frame > Tables.Parameters.Int("normalFightTime");

        static Outcome Compare(int leftsLead) => leftsLead > 0 ? Outcome.Win : leftsLead < 0 ? Outcome.Loss : Outcome.Draw;
    }

    void Look(Seat seat, double now)
    {
        if (!HasStarted || seat is { GaveUp: false, Session.IsClosed: false }) seat.LastSeen = now;
        // Allies can come back as long as one of them fights on.
        seat.IsAway = now - seat.LastSeen > AwayLimit;
        if (now - seat.SeenFall > LongestSilence) Fall(seat, now);
    }

    void Fall(Seat seat, double now)
    {
        seat.IsDead = true;
        firstDeath ??= now;
    }

    static Hashtable Complete(FightDataStruct setup, RoomKind kind, Action<FightDataStruct>? arrange)
    {
        arrange?.Invoke(setup);
        var table = setup.ToHt();
        kind.Complete(table);
        return table;
    }
}
