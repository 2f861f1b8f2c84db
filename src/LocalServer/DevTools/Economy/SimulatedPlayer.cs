namespace Keepfall.LocalServer;

/// <summary>
/// A player whom the computer plays, on a server of his own. He makes the calls that a client makes, and looks into his records to choose them.
/// Time passes only when he spends it.
/// </summary>
sealed class SimulatedPlayer : IDisposable
{
    /// <summary>A Monday, when the tasks of the week begin; at an hour when everything is open.</summary>
    static readonly DateTimeOffset firstEvening = new(2027, 1, 4, 18, 0, 0, TimeSpan.Zero);

    readonly string folder = Directory.CreateTempSubdirectory("keepfall-").FullName;
    readonly SetClock clock = new() { Now = firstEvening };
    readonly DirectClient game, fights;

    /// <summary>Where the server has called the player to, for fights that begin without his asking.</summary>
    Hashtable? called;

    public SimulatedPlayer(int seed)
    {
        Server = new(new(folder, "key") { Seed = seed, Time = clock, Fleeting = true, Limited = false, Shared = false, Till = false });
        Chance = new(seed);
        game = new(Server, pushed: (method, values) => called = method is "notice_user_fight" or "AcceptArenaFight" ? (Hashtable)values[0]! : called);
        Id = game.LogIn(Server, "player");
        fights = Connect("MLoginBattle");
    }

    public GameServer Server { get; }

    public Random Chance { get; }

    public int Id { get; }

    /// <summary>In minutes. Whoever plays too long has less on the next day.</summary>
    public double TimeLeft { get; private set; }

    /// <summary>Comes back on the evening of a day.</summary>
    /// <param name="day">From 0.</param>
    public void Begin(int day, double minutes)
    {
        clock.Now = firstEvening.AddDays(day);
        TimeLeft += minutes;
        Call("MLogin", Id);
    }

    public void Spend(double minutes)
    {
        clock.Now += TimeSpan.FromMinutes(minutes);
        TimeLeft -= minutes;
    }

    /// <summary>Makes a call that the rules allow.</summary>
    public object? Call(string method, params object?[] arguments) => game.Ask(method, arguments);

    public T Read<T>(Func<Player, T> read) => Server.Transact(realm => read(realm.GetPlayer(Id)));

    /// <summary>A further connection, to the fight server or a chat server.</summary>
    public DirectClient Connect(string login)
    {
        var client = new DirectClient(Server, Service.Fight | Service.Chat);
        client.Ask(login, Id, Server.Tickets.RoomSecret(Id));
        return client;
    }

    /// <summary>Lets the server's rooms go on for some seconds.</summary>
    public void Wait(double seconds)
    {
        for (; seconds > 0; seconds--)
        {
            Spend(1 / 60.0);
            Server.Duels.Advance(1);
        }
    }

    /// <summary>Waits until the server calls the player to a fight. Null if it doesn't within a few minutes.</summary>
    public int? AwaitCall()
    {
        const int Longest = 300;
        called = null;
        for (var i = 0; i < Longest && called is null; i++) Wait(1);
        return (int?)called?["room_id"];
    }

    /// <summary>Waits until somebody is found who fights.</summary>
    public int FindOpponent()
    {
        Wait(Server.Transact(Matchmaker.ExpectedWait));
        return (int)((Hashtable)Call("CheckMatching")!)["room_id"]!;
    }

    /// <summary>Enters a room and reports how its fight went, as the player's client would. The fight's time isn't spent yet.</summary>
    /// <param name="won">Null when there is nobody to beat: the player falls in the end.</param>
    public void Fight(int room, bool? won)
    {
        // Seconds after which the server believes a death.
        const int Decided = 26;
        fights.Ask("InRoom", room, 0);
        var seats = (Hashtable)fights.Ask("ReadyProgress", room, Seat.Loaded)!;
        Wait(1);
        fights.Ask("UpLoad", room, Deeds());
        fights.Ask("UserDie", room, won == true ? seats.Keys.Cast<int>().First(seat => seat != Id) : Id, 1);
        Server.Duels.Advance(Decided);
    }

    public void Dispose()
    {
        Server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>What a fight of a hundred seconds looks like.</summary>
    Hashtable Deeds()
    {
        const int Parts = 15, CastsOfEach = 7, Energy = 60;
        var (deck, grade) = Read(player => (player.Get<Decks>().Played, player.Get<Heroes>().Grade));
        return new()
        {
            ["hp"] = new List<float> { 500, 1000, 500, 1000 },
            ["hpstar"] = Chance.Next(3) == 0 ? "0,2" : "1,2",
            ["DestroyCastle"] = Parts,
            ["SkillUse"] = deck.Where(static skill => skill != 0).Select(static skill => $"{skill}:{CastsOfEach}").Join(','),
            ["BigSkillNum"] = grade >= Tables.Parameters.Int("hero_bisha_level") ? 1 : 0,
            ["SpendCost"] = Energy,
        };
    }

    sealed class SetClock : TimeProvider
    {
        public DateTimeOffset Now { get; set; }

        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

        public override DateTimeOffset GetUtcNow() => Now;
    }
}
