namespace Keepfall.LocalServer;

/// <summary>What happens in an arena by itself: residents come, fights begin and end, and everybody leaves some time.</summary>
sealed partial class Arena
{
    /// <summary>A master without a connection to the room keeps his throne for so long; when his fight is due, only until a lost line would be back.</summary>
    static readonly TimeSpan longestAbsence = TimeSpan.FromMinutes(3), longestDelay = TimeSpan.FromSeconds(10);

    /// <summary>A busy machine may need it for the client of two residents after they are ready.</summary>
    static readonly TimeSpan longestStart = TimeSpan.FromMinutes(1);

    static readonly TimeSpan longestFight = TimeSpan.FromMinutes(6), firstVisit = TimeSpan.FromSeconds(40), halfHour = TimeSpan.FromMinutes(30);

    static readonly TimeSpan cooling = Seconds("leitai_coolingtime"), ready = Seconds("leitai_readytime"), lastCall = Seconds("leitai_jiesuan_time");

    /// <summary>For which bets are taken after the fight's beginning.</summary>
    static readonly TimeSpan betting = Seconds("leitai_placeabettime") - ready;

    /// <summary>Residents who sit in the room while it is awake.</summary>
    Resident[] crowd = [];

    DateTimeOffset masterSeen, purseSaved;

    /// <summary>The last day on which a red packet came. There is one a day, however often the arena sleeps.</summary>
    DateOnly redPacketDay;

    /// <summary>The bout's client belongs to this arena.</summary>
    bool hasBout;

    /// <summary>A person in the room looks at the arena.</summary>
    public void Wake(Realm realm)
    {
        if (State is not null) return;
        var (now, chance) = (realm.Now, realm.Chance);
        var state = Asleep(now);
        // Whoever comes in finds a day that has long begun, so the next challenger isn't far.
        state = state with { NextVisit = now + (state.Master is null ? firstVisit : TimeSpan.FromSeconds(chance.Next(10, 31))) };
        var guests = zone.Residents.Where(resident => !state.Has(resident.Id)).ToArray();
        chance.Shuffle(guests);
        crowd = [.. guests.Take(chance.Next(6, 13))];
        State = state;
        hall.Wake(this);
    }

    /// <summary>Lets the arena sleep at once.</summary>
    public void Close()
    {
        (State, Duel) = (null, null);
        hall.Sleep(this);
    }

    /// <summary>One look at the arena, in which at most one thing happens.</summary>
    public void Tick(Realm realm)
    {
        if (State is not { } state) return;
        var now = realm.Now;
        var held = state.Master is { IsResident: false } person && Duel is null ? person : null;
        if (held is null || Chat.Holds(held.Id)) masterSeen = now;
        if (Duel is not null) Watch(realm, state);
        else if (ArenaHours.Left(now) == default && state.Master is not null) StepDown(realm);
        else if (held is not null && now - masterSeen > longestAbsence) StepDown(realm);
        else if (held is null && Chat.Count == 0) Sleep(realm);
        else if (state.Challenger is { IsResident: false } challenger && !Chat.Holds(challenger.Id)) Withdraw(realm);
        else if (state.Challenger is not null && now - state.Ready >= ready) Begin(realm, state);
        else if (state.Challenger is not null) Bid(realm, state);
        else if (now >= state.NextVisit && masterSeen == now) Visit(realm, state);
        if (held is null || masterSeen != now || now - purseSaved < TimeSpan.FromMinutes(1)) return;
        // What the time brings is saved as it arises.
        realm.GetPlayer(held.Id).Get<ArenaPurse>().Keep();
        purseSaved = now;
    }

    /// <summary>The fight is decided.</summary>
    /// <param name="masterStays">Null when it is void.</param>
    public void Decide(Realm realm, bool? masterStays)
    {
        // Closed meanwhile.
        if (State is not { } state) return;
        var now = realm.Now;
        var isSerious = Duel?.IsSerious(realm.Server.Duels.Now) == true;
        var isMasterMissing = masterStays is null && Duel?.Missing.Any(seat => seat.Id == state.Master!.Id) == true;
        EndBout(realm);
        realm.AfterCommit(() => Duel = null);
        PayBets(realm, state.Bets, masterStays);
        var next = state.Alone(now + cooling + NextVisit(realm)) with { FightEnd = now };
        if (masterStays == true)
        {
            next = next with { Defended = state.Defended + 1 };
            if (!state.Master!.IsResident)
            {
                var purse = realm.GetPlayer(state.Master.Id).Get<ArenaPurse>();
                purse.Defend(isSerious);
                if (next.Defended == RedPacketWins && redPacketDay != realm.Today)
                {
                    next = next with { RedPacket = RedPacketCoins };
                    purse.RedPacket = ArenaReward.LargestShare;
                    realm.AfterCommit(() => redPacketDay = realm.Today);
                }
            }
        }
        else if (masterStays == false || isMasterMissing)
        {
            next = Crown(realm, state) with { FightEnd = now, NextVisit = next.NextVisit };
        }
        Become(realm, next, ArenaNotice.FightEnds(Id));
    }

    static TimeSpan Seconds(string parameter) => TimeSpan.FromSeconds(Tables.Parameters.Int(parameter));

    static TimeSpan NextVisit(Realm realm) => TimeSpan.FromSeconds(realm.Chance.Next(45, 91));

    /// <summary>The state without people: in two of three half hours a resident holds it, who has begun in that half hour.</summary>
    ArenaState Asleep(DateTimeOffset now)
    {
        // They don't all change at the same time.
        var shifted = now + TimeSpan.FromMinutes(Id * 7 % 30);
        var begin = now - new TimeSpan(shifted.TimeOfDay.Ticks % halfHour.Ticks);
        var dice =
            new SplitMix64(Tables.Parameters.Int("resident_seed"), Id, DateOnly.FromDateTime(shifted.DateTime).DayNumber, (int)(shifted.TimeOfDay / halfHour));
        var state = new ArenaState { Name = names[number - 1] };
        // The last one is always free, so that everybody finds a throne.
        var (isHeld, kept) = (dice.Next(3) > 0 && number < ArenaZone.Arenas, begin + TimeSpan.FromSeconds(dice.Next(300)));
        // Each arena has its own residents, so that none holds two.
        var master = dice.Pick(zone.Residents.Where((_, index) => index % ArenaZone.Arenas == number - 1));
        if (!isHeld || kept > now || master is null || ArenaHours.Left(now) == default) return state;
        return state.Under(ArenaFighter.Of(master), kept, now) with { Defended = (int)((now - kept) / TimeSpan.FromMinutes(6)) };
    }

    /// <summary>Changes the arena once the transaction is saved, and tells everybody in it.</summary>
    void Become(Realm realm, ArenaState next, Hashtable? notice = null)
    {
        realm.AfterCommit(() => State = next);
        Chat.Push(realm, "ArenaAction", notice ?? ArenaNotice.Reload(Id));
    }

    /// <summary>A resident takes the empty throne or challenges the master.</summary>
    void Visit(Realm realm, ArenaState state)
    {
        var now = realm.Now;
        var visitors = zone.Residents.Where(resident => !state.Has(resident.Id) && !crowd.Contains(resident) && hall.PlaceOf(resident.Id) is null).ToArray();
        var visitor = ArenaFighter.Of(visitors[realm.Chance.Next(visitors.Length)]);
        if (state.Master is null) Become(realm, state.Under(visitor, now, now + NextVisit(realm)));
        else if (ArenaHours.Left(now) < lastCall || state.Master.IsResident && !StartBout())
            realm.AfterCommit(() => State = state with { NextVisit = now + NextVisit(realm) });
        else Meet(realm, visitor);
    }

    /// <summary>The ready phase begins. In it and in the first seconds of the fight, residents bet as the points of both suggest.</summary>
    void Meet(Realm realm, ArenaFighter challenger)
    {
        const double EvenPoints = 800;
        var (now, state, chance) = (realm.Now, State!, realm.Chance);
        var lead = PointsOf(state.Master!) - PointsOf(challenger);
        var mastersChance = 1 / (1 + Math.Pow(10, -lead / EvenPoints));
        var bets = crowd.Where(guest => !state.Has(guest.Id) && guest.Id != challenger.Id && chance.Next(5) > 0)
            .Select(guest =>
                (now + TimeSpan.FromSeconds(2 + chance.NextDouble() * ((ready + betting).TotalSeconds - 4)), guest.Id, chance.NextDouble() < mastersChance));
        Become(realm, state with { Challenger = challenger, Ready = now, Bets = new() { Planned = [.. bets.OrderBy(static bet => bet.Item1)] } });

        int PointsOf(ArenaFighter fighter) => Person.Find(realm, fighter.Id)?.Points ?? 0;
    }

    /// <summary>Shows the stakes that were made.</summary>
    void Bid(Realm realm, ArenaState state)
    {
        var bets = state.Bets.At(realm.Now);
        if (bets != State!.Bets) Become(realm, state with { Bets = bets }, ArenaNotice.Bets(Id, bets));
    }

    void Begin(Realm realm, ArenaState state)
    {
        var (master, challenger) = (state.Master!, state.Challenger!);
        var isBout = master.IsResident && challenger.IsResident;
        if (isBout && hall.Bout is not { IsReady: true, HasEnded: false })
        {
            if (hall.Bout is not { HasEnded: false } || realm.Now - state.Ready >= ready + longestStart) Withdraw(realm);
            return;
        }
        var duels = realm.Server.Duels;
        // Nobody is called from home.
        var absence = realm.Now - masterSeen;
        if (absence > TimeSpan.Zero && absence <= longestDelay) return;
        if (absence > longestDelay || duels.IsEngaged(master.Id, by: this))
        {
            StepDown(realm);
            return;
        }
        if (duels.IsEngaged(challenger.Id, by: this))
        {
            Withdraw(realm);
            return;
        }
        // A person always has the left side.
        var masterIsLeft = !master.IsResident || challenger.IsResident;
        var (left, right) = masterIsLeft ? (master, challenger) : (challenger, master);
        var room = duels.Open(realm, new ArenaDuel(this, masterIsLeft), Bring(left), Bring(right), isBout ? ArenaHall.BoutClientId : 0, by: this);
        realm.AfterCommit(() =>
        {
            Duel = room;
            if (isBout) hall.Play(room, left.Id);
        });
        foreach (var seat in room.People)
        {
            var address = duels.AddressOf(room, seat.Id);
            address["otherData"] = new Hashtable { ["leitai_info"] = Address };
            realm.GetPlayer(seat.Id).Push("AcceptArenaFight", address);
        }

        Contender Bring(ArenaFighter fighter) =>
            Resident.Find(fighter.Id) is { } resident
                ? Contender.InArena(resident, zone.Level, realm.Today)
                : Contender.InArena(realm.GetPlayer(fighter.Id), zone.Level);
    }

    /// <summary>Looks after a fight that goes on.</summary>
    void Watch(Realm realm, ArenaState state)
    {
        var isDeserted = Chat.Count == 0 && !Duel!.People.Any();
        // Its verdict has failed.
        if (Duel!.Verdict is not null) Decide(realm, masterStays: null);
        else if (isDeserted || hasBout && hall.Bout is { HasEnded: true }) realm.Server.Duels.End(realm, Duel!, null);
        // From now on it can be watched.
        else if (state.Fight is null && Duel!.HasStarted) Become(realm, state with { Fight = realm.Now }, ArenaNotice.FightStarts(Id));
        else if (realm.Now - state.Fight > longestFight) realm.Server.Duels.End(realm, Duel!, Outcome.Draw);
        else Bid(realm, state);
    }

    /// <summary>The challenger leaves before the fight.</summary>
    void Withdraw(Realm realm)
    {
        EndBout(realm);
        // A resident on the throne has waited for nobody.
        if (State is { Challenger: { IsResident: false, Id: var gone }, Master: { IsResident: false, Id: var master } })
            realm.AfterCommit(() => realm.Server.Duels.NoShows.Note(gone, master, realm.Server.Duels.Now));
        PayBets(realm, State!.Bets, masterStays: null);
        Become(realm, State.Alone(realm.Now + NextVisit(realm)));
    }

    /// <summary>The master leaves. Whoever challenges him has the arena without a fight.</summary>
    void StepDown(Realm realm)
    {
        EndBout(realm);
        PayBets(realm, State!.Bets, masterStays: null);
        Become(realm, Crown(realm, State));
    }

    /// <summary>The master is paid, and the challenger, if there is one, takes his place.</summary>
    ArenaState Crown(Realm realm, ArenaState state)
    {
        if (state.Master is { IsResident: false } old) realm.GetPlayer(old.Id).Get<ArenaPurse>().Leave();
        if (state.Challenger is { IsResident: false } successor) GivePurse(realm.GetPlayer(successor.Id));
        var nextVisit = state.Challenger is null ? firstVisit : NextVisit(realm);
        return state.Under(state.Challenger, realm.Now, realm.Now + nextVisit) with { Name = names[number - 1] };
    }

    void GivePurse(Player master)
    {
        master.Get<ArenaPurse>().Take(zone);
        master.Realm.AfterCommit(() => masterSeen = purseSaved = master.Now);
    }

    void PayBets(Realm realm, ArenaBets bets, bool? masterStays)
    {
        foreach (var (id, onMaster) in bets.Placed)
        {
            if (realm.FindPlayer(id) is not { } player) continue;
            var paid = player.Get<ArenaPurse>().Settle(masterStays is not { } stays ? ArenaBets.Stake : onMaster == stays ? bets.Back(stays) : 0);
            var news = masterStays is null ? "比赛取消，竞猜的金币已经退回" : paid > 0 ? $"猜中了！你得到{paid}金币" : "这次没有猜中";
            if (masterStays is null || Duel is null) Chat.Tell(realm, id, news);
            else realm.AfterCommit(() => betNews.Add((id, news)));
        }
    }

    /// <summary>The fight is over for those who watch it too: a moment later than for the server.</summary>
    public void TellOfBets(Realm realm)
    {
        foreach (var (id, text) in betNews) Chat.Tell(realm, id, text);
        realm.AfterCommit(betNews.Clear);
    }

    bool StartBout() => hasBout = hall.StartBout();

    void EndBout(Realm realm)
    {
        if (!hasBout) return;
        realm.AfterCommit(() =>
        {
            hasBout = false;
            hall.EndBout();
        });
    }

    void Sleep(Realm realm)
    {
        EndBout(realm);
        PayBets(realm, State!.Bets, masterStays: null);
        realm.AfterCommit(Close);
    }
}
