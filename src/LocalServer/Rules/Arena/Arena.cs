namespace Keepfall.LocalServer;

/// <summary>
/// An arena, whose master stays as long as he wins. It lives only while a person is in it: then residents come, challenge and bet. Otherwise its state
/// follows from the date. Everything runs in transactions.
/// </summary>
sealed partial class Arena(ArenaHall hall, ArenaZone zone, int number)
{
    /// <summary>The code of refusals. Clients show the text of negative ones.</summary>
    public const int Refused = -1;

    /// <summary>Letters of a name that the master gives.</summary>
    const int LongestName = 7;

    static readonly TimeSpan longWait = TimeSpan.FromMinutes(2);

    const int RedPacketCoins = 10000, RedPacketWins = 10;

    static readonly string[] names = ["石匠铺擂台", "双斧酒馆", "月亮码头", "铁匠的后院", "蜂蜜广场", "风车坡", "老桥头", "灯塔下", "钟楼前"];

    /// <summary>What people who have bet will read when the fight is over on their screens too.</summary>
    readonly List<(int Player, string Text)> betNews = [];

    public int Id => zone.Id * 100 + number;

    public ArenaZone Zone => zone;

    /// <summary>Null while it sleeps.</summary>
    public ArenaState? State { get; private set; }

    /// <summary>The fight that goes on.</summary>
    public Room? Duel { get; private set; }

    public ChatRoom Chat => field ??= new(Id)
    {
        // Whoever enters finds the residents there.
        Admits = player =>
        {
            Wake(player.Realm);
            return true;
        },
        Describe = (player, record) => record["betstatus"] = State?.Bets.Placed.TryGetValue(player.Id, out var onMaster) != true ? 0 : onMaster ? 1 : 2,
        Residents = () => crowd,
        Quit = Leave,
    };

    /// <summary>With which a client finds its way here. The empty host stands for the game server's own, under whatever name the client knows it.</summary>
    public object Address => new { host = "", port = hall.Port, room_type = zone.Id, room_id = Id };

    /// <summary>The master has been here for a while, and can be challenged.</summary>
    public bool Waits(Realm realm)
    {
        var (now, state) = (realm.Now, StateAt(realm.Now));
        return state is { Master: { } master, Challenger: null } && now - state.Kept >= longWait && !(now - state.FightEnd < cooling)
            && ArenaHours.Left(now) >= lastCall && (master.IsResident || Chat.Holds(master.Id));
    }

    public Hashtable InvitationAt(DateTimeOffset now)
    {
        var (state, invitation) = (StateAt(now), (Hashtable)Message.ValueOf(Address)!);
        invitation["coin"] = zone.Earned(state.Defended, now - state.Kept ?? default);
        return invitation;
    }

    public ArenaState StateAt(DateTimeOffset now) => State ?? Asleep(now);

    public void Take(Player player)
    {
        var (realm, state) = (player.Realm, State!);
        zone.Require(player);
        Refuse.If(state.Master is not null, "宝座已经有人了", Refused);
        RequireFree(player);
        GivePurse(player);
        Become(realm, state.Under(ArenaFighter.Of(player), realm.Now, realm.Now + NextVisit(realm)));
    }

    public void Challenge(Player player)
    {
        var (realm, state) = (player.Realm, State!);
        Refuse.If(state.Master is null, "这里还没有擂主", Refused);
        Refuse.If(state.Master.Id == player.Id, "您已经是擂主,无法攻擂", Refused);
        zone.Require(player);
        Refuse.If(state.Challenger is not null, "已经有人在攻擂了", Refused);
        Refuse.If(realm.Now - state.FightEnd < cooling, "擂主正在休息，请稍等", Refused);
        Refuse.If(ArenaHours.Left(realm.Now) < lastCall, "擂台快要关门了，明天再来吧", Refused);
        Refuse.Unless(state.Master.IsResident || Chat.Holds(state.Master.Id), "擂主暂时离开了，请稍等", Refused);
        RequireFree(player);
        Meet(realm, ArenaFighter.Of(player));
    }

    public void Bet(Player player, bool onMaster)
    {
        var (realm, state) = (player.Realm, State!);
        Refuse.If(state.Challenger is null, "现在没有比赛可以竞猜", Refused);
        Refuse.If(state.Has(player.Id), "比赛双方不能竞猜", Refused);
        Refuse.If(state.Bets.Placed.ContainsKey(player.Id), "每场只能竞猜一次", Refused);
        Refuse.If(realm.Now - state.Fight > betting, "竞猜已经截止", Refused);
        Refuse.If(player.Inventory.Count(ItemId.Coin) < ArenaBets.Stake, "金币不足", Refused);
        player.Get<ArenaPurse>().Bet();
        Bid(realm, state with { Bets = state.Bets.With(player.Id, onMaster) });
    }

    public void Rename(Player player, string name)
    {
        RequireMaster(player);
        Refuse.Unless(PlayerText.IsName(name) && name.Length <= LongestName, "这个名字不能用", Refused);
        player.Limit(ChatRoom.Stir);
        Become(player.Realm, State! with { Name = name }, ArenaNotice.Name(Id, name));
    }

    /// <summary>The master hands out the red packet: everybody in the room gets an equal share.</summary>
    public void ShareRedPacket(Player master)
    {
        RequireMaster(master);
        var (realm, state) = (master.Realm, State!);
        Refuse.If(state.RedPacket == 0, "现在没有红包", Refused);
        var people = Chat.People.ToList();
        var share = Math.Min(ArenaReward.LargestShare, state.RedPacket / (people.Count + crowd.Length));
        master.Get<ArenaPurse>().RedPacket = 0;
        foreach (var id in people) Chat.Tell(realm, id, $"擂主发了红包，你分到{realm.GetPlayer(id).Get<ArenaPurse>().Share(share)}金币");
        Become(realm, state with { RedPacket = 0 });
    }

    /// <summary>A fighter has another hero or skin.</summary>
    public void Refresh(Player player)
    {
        if (State is not { } state || Duel is not null) return;
        var fighter = ArenaFighter.Of(player);
        var isMaster = state.Master?.Id == player.Id;
        if (fighter == (isMaster ? state.Master : state.Challenger)) return;
        player.Limit(ChatRoom.Stir);
        Become(player.Realm, isMaster ? state with { Master = fighter } : state with { Challenger = fighter }, ArenaNotice.Fighter(Id, isMaster, fighter));
    }

    /// <summary>Somebody leaves by his own choice. A fight goes on without his connection to this room.</summary>
    public void Leave(Player player)
    {
        if (Duel is not null || State is not { } state) return;
        if (state.Master?.Id == player.Id) StepDown(player.Realm);
        else if (state.Challenger?.Id == player.Id) Withdraw(player.Realm);
    }

    void RequireFree(Player player)
    {
        Refuse.If(hall.PlaceOf(player.Id) is not null, "你已经在别的擂台上了", Refused);
        var duels = player.Realm.Server.Duels;
        Refuse.If(duels.IsBusy(player.Id), "你还有别的战斗", Refused);
        duels.NoShows.Check(player.Id, duels.Now, Refused);
        player.Limit(ChatRoom.Stir);
    }

    void RequireMaster(Player player) => Refuse.Unless(State?.Master?.Id == player.Id, "只有擂主可以这样做", Refused);
}
