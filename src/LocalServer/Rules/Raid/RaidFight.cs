namespace Keepfall.LocalServer;

/// <summary>A fight of two against the day's beast, from the room on the fight server to the last report.</summary>
/// <param name="castle">The row of the castle on which both stand.</param>
/// <param name="members">The raid room's order.</param>
/// <param name="resident">Of the members, if one is a resident. He isn't in the fight: what he would have done is worked out.</param>
sealed class RaidFight(RaidHall hall, RaidDay day, int castle, int[] members, int resident) : RoomKind(GamePara.FIGHT_TYPE_DoubleCooperation_PVE)
{
    const int Coins = 100, CoinsPerBox = 10, Fragments = 3, RandomFragment = 1002001;

    /// <summary>The most that can be taken off in a second.</summary>
    const int MostDamage = 2000;

    /// <summary>Seconds in which the clients can report after the end.</summary>
    const double ReportTime = 60;

    /// <summary>A resident does at least this share of what his partner does.</summary>
    const double LeastHelp = .7;

    /// <summary>Whom the fight has cost a try: who has reported it, or had given it up.</summary>
    readonly HashSet<int> charged = [];

    public override bool AreAllies => true;

    public Room Room { get; set; } = null!;

    public int Beast => day.Beast.Id;

    public bool IsRunning => Room.Verdict is null;

    public bool Has(int player) => members.Contains(player) && player != resident;

    /// <summary>Whether it can still cost the player a try.</summary>
    public bool MayCharge(int player) => Has(player) && Room is { HasStarted: true, Verdict: not (_, null) } && !charged.Contains(player);

    /// <summary>Whether it can be forgotten.</summary>
    public bool IsOver(double now) => now - Room.Verdict?.Time > ReportTime || members.All(member => member == resident || charged.Contains(member));

    /// <summary>Ends it when everybody has fallen or left, or the time is up.</summary>
    public void Tick(Realm realm)
    {
        if (!IsRunning || Room.Started is not { } started) return;
        if (Room.Clients.All(static seat => seat.IsDead || seat.HasLeft) || hall.Now - started > Tables.Parameters.Int("normalFightTime"))
            realm.Server.Duels.End(realm, Room, Outcome.Win);
    }

    public override void Complete(Hashtable setup) => setup["dcpve"] = new Hashtable
    {
        ["bossid"] = Beast,
        ["castleid"] = castle,
        ["castlelevel"] = ((Hashtable)setup["castleL"]!)["level"],
    };

    public override void Ended(Realm realm, Outcome? ofLeft)
    {
        // Whoever stayed to the end and doesn't report gets nothing, and keeps his try: his client may have crashed. So does everybody after a void fight.
        if (ofLeft is not null)
            foreach (var seat in Room.People.Where(static seat => seat.GaveUp)) Charge(realm.GetPlayer(seat.Id));
    }

    /// <summary>Called when no report can come any more. Who had gone from a person, and wasn't back at the end, pays like one who gave up.</summary>
    public void Forget(Realm realm)
    {
        if (resident != 0 || Room.Verdict is not (_, not null)) return;
        foreach (var seat in Room.People.Where(seat => seat.LastSeen < Room.Opposite(seat).LastSeen)) Charge(realm.GetPlayer(seat.Id));
    }

    /// <summary>Pays a player, and takes off the beast what he says that he has done. What he says of his partner is only shown to him.</summary>
    /// <param name="health">What the beast has lost.</param>
    /// <param name="scores">The damage and the seconds until the hero fell, or 0, by player.</param>
    public object Report(Player player, float health, Dictionary<int, (float Score, int Seconds)> scores)
    {
        Refuse.Unless(Room.HasStarted, "队友没有进入战斗，这次不计次数");
        Refuse.If(charged.Contains(player.Id) || player.Get<RaidTries>().AreUsed, RaidHall.NoFight);
        Charge(player);
        var realm = player.Realm;
        var seconds = (int)((Room.Verdict?.Time ?? hall.Now) - Room.Started!.Value);
        var most = MostDamage * Math.Max(1, seconds);
        var own = ScoreOf(player.Id);
        var help = (int)(own * (LeastHelp + (1 - LeastHelp) * realm.Chance.NextDouble()));
        RaidDamage.Of(realm).Add(realm, player.Id, own, resident, resident == 0 ? 0 : help);
        var shown = Array.ConvertAll(members, member => member == resident ? help : ScoreOf(member));
        var prizes =
            player.Inventory.Grant(new Prizes { { ItemId.Coin, Coins + CoinsPerBox * BoxesFor(Math.Min(health, most)) }, { RandomFragment, Fragments } });
        return new
        {
            user_score = members.Zip(shown, (member, score) => new
            {
                userid = member, name = Person.Find(realm, member)?.PlainName ?? "", roleid = HeroOf(realm, member), score, fight_time = TimeOf(member),
            }),
            is_head = shown[0] >= shown[1] ? 1 : 0,
            prize = prizes.ToTable(),
        };

        int ScoreOf(int member) => (int)Math.Min(scores.GetValueOrDefault(member).Score, most);

        int TimeOf(int member)
        {
            var stayed = Room.SeatOf(member) is { HasLeft: true } seat ? (int)(seat.LastSeen - Room.Started!.Value) : seconds;
            return scores.GetValueOrDefault(member).Seconds is > 0 and var fell && fell < stayed ? fell : stayed;
        }
    }

    /// <summary>The beast drops a box for each layer of its bar, the last of which is its death.</summary>
    int BoxesFor(float health)
    {
        var boxes = 0;
        foreach (var (full, layers) in day.Lives())
        {
            // Fractions may be missing from a life that is over.
            boxes += Math.Min(layers, (int)((health + 1) * layers / full));
            health -= full;
            if (health <= 0) break;
        }
        return Math.Min(boxes, Tables.Parameters.Int("boss_box_maxcount"));
    }

    int HeroOf(Realm realm, int member) =>
        member == resident ? Resident.Find(member)!.Hero : Room.SeatOf(member)?.Hero ?? realm.GetPlayer(member).Get<Heroes>().Played;

    void Charge(Player player)
    {
        if (charged.Contains(player.Id)) return;
        player.Get<RaidTries>().Use();
        player.Realm.AfterCommit(() => charged.Add(player.Id));
    }
}
