namespace Keepfall.LocalServer;

/// <summary>
/// The war of one day between two guilds, or between a guild and residents. It lasts until its time is up and the last attack reported;
/// its result and chests wait until the next war begins.
/// </summary>
[SavedAs("castle-war")]
sealed class CastleWar : SharedRecord
{
    public const string NotOn = "公国战还没有开始", NoAttack = "这次进攻已经结束了";

    const string Title = "公国战宝箱";

    const int Coins = 40, CoinsPerStar = 80, ExperiencePerStar = 10;

    /// <summary>Without a report an attack is lost after this time.</summary>
    static readonly TimeSpan longestAttack = TimeSpan.FromMinutes(6);

    /// <summary>An attack that is over sooner has done nothing to the castle.</summary>
    static readonly TimeSpan shortestFight = TimeSpan.FromSeconds(25);

    public DateOnly Day { get; private set; }

    public WarSide[] Sides { get; private set; } = [];

    public bool IsOver { get; private set; }

    IEnumerable<WarCastle> UnderAttack => Sides.SelectMany(static side => side.Castles).Where(static castle => castle.Attacker != 0);

    bool IsOn => WarDay.At(Realm.Now)?.Date == Day;

    /// <summary>The war as it stands now; null if its record was damaged.</summary>
    public static CastleWar? Find(Realm realm, int id) => realm.Shared<CastleWar>(id) is { Sides.Length: > 0 } war ? war : null;

    public static void Begin(Realm realm, int id, WarSide left, WarSide right)
    {
        realm.Forget<CastleWar>(id);
        var war = realm.Shared<CastleWar>(id);
        (war.Day, war.Sides) = (realm.Today, [left, right]);
    }

    public (WarSide Own, WarSide Enemy) SidesOf(int guild) => Sides[0].Guild == guild ? (Sides[0], Sides[1]) : (Sides[1], Sides[0]);

    /// <summary>Gives a player his attacks when he first comes. Those who joined today have none.</summary>
    public WarAttacker? Enter(Player player, Guild guild)
    {
        var attackers = SidesOf(guild.Id).Own.Attackers;
        // He fights no more, or he wouldn't be here.
        if (AttackOf(player) is { } castle && IsCutOff(castle)) Abandon(castle);
        if (IsOn && DateOnly.FromDateTime(guild.Find(player.Id)!.Joined.DateTime) < Day) attackers.TryAdd(player.Id, new() { Arrived = Realm.Now });
        return attackers.GetValueOrDefault(player.Id);
    }

    /// <summary>Takes one of the player's attacks and keeps others off the castle. Returns the fight's setup.</summary>
    public Hashtable Attack(Player player, Guild guild, int id)
    {
        Refuse.Unless(IsOn, NotOn);
        var attacker = Enter(player, guild) ?? throw new RefusedException("加入当天不能参战");
        var castle = SidesOf(guild.Id).Enemy.Castles.Find(castle => castle.Id == id) ?? throw new RefusedException("没有这座城池");
        Refuse.If(castle.IsTaken, "城池已被占领");
        Refuse.If(castle.Attacker != 0 && castle.Attacker != player.Id, "城池正在被攻打");
        Refuse.If(attacker.Left == 0, "你的进攻次数已经用完");
        attacker.Left--;
        foreach (var earlier in UnderAttack.Where(each => each.Attacker == player.Id)) earlier.Release();
        castle.Hold(player.Id, Realm.Now);
        var setup = Contender.Setup(Contender.Of(player), Contender.Guarding(castle, player), new(GamePara.FIGHT_TYPE_UnionWar)).ToHt();
        if (castle.Ruins is { } ruins) setup["lastcastle"] = ruins;
        (setup["lasthp"], setup["laststar"]) = (castle.Health, castle.Stars);
        return setup;
    }

    /// <summary>The castle that the player attacks.</summary>
    public WarCastle? AttackOf(Player player) => UnderAttack.FirstOrDefault(castle => castle.Attacker == player.Id);

    /// <summary>Ends the player's attack and pays for it.</summary>
    /// <param name="stars">What is left of the castle, like the other two.</param>
    public Prizes Report(Player player, int stars, float health, string ruins)
    {
        var castle = AttackOf(player) ?? throw new RefusedException(NoAttack);
        Refuse.Unless(stars >= 0 && stars <= castle.Stars && health is >= 0 and <= 1, "战报不对");
        var left = PlacedPart.ParseLayout(ruins);
        Refuse.Unless(left is not null && IsLeftOf(castle.Ruins ?? Contender.Guarding(castle, player).Castle.test_com, left), "战报不对");
        castle.Release();
        var taken = Realm.Now < castle.Since + shortestFight ? 0 : castle.Damage(stars, Math.Min(health, castle.Health), PlacedPart.ToJson(left!));
        player.Get<GuildMembership>().StarsTaken += taken;
        // He has fought for it, even if he isn't in it any more.
        var guild = Guild.Find(Realm, Sides.First(side => !side.Castles.Contains(castle)).Guild);
        guild?.Add(GuildGoal.Stars, taken);
        if (taken > 0 && castle.IsTaken) guild?.Add(GuildGoal.Castles);
        Prizes prizes = new(ItemId.Coin, Coins + CoinsPerStar * taken);
        if (taken > 0) prizes.Add((ItemId.HeroExperience, ExperiencePerStar * taken));
        return player.Inventory.Grant(prizes);
    }

    /// <summary>Whoever has attacked gets a chest, once.</summary>
    public Prizes Claim(Player player, Guild guild)
    {
        var (side, _) = SidesOf(guild.Id);
        Refuse.Unless(IsOver, "公国战还没有结束");
        Refuse.Unless(side.Attackers.TryGetValue(player.Id, out var attacker) && attacker is { HasFought: true, HasClaimed: false }, "没有可以领取的奖励");
        attacker!.HasClaimed = true;
        return player.Inventory.Grant(ChestContents.Roll(player, BoxOf(side)));
    }

    /// <summary>Makes room for the next war: chests that nobody fetched go out by letter, also to those who have left the guild.</summary>
    public void Close()
    {
        if (!IsOver) End();
        foreach (var side in Sides)
            foreach (var (id, _) in side.Attackers.Where(static each => each.Value is { HasFought: true, HasClaimed: false }))
                if (Realm.FindPlayer(id) is { IsDeleted: false } player)
                    player.Get<Letters>().Send(new(Title, side.HasWon ? "公国获胜" : "下次再战", $"{side.Name}的公国战结束了，这是你没有领取的宝箱。"), new(BoxOf(side), 1));
    }

    static int BoxOf(WarSide side) => Tables.Parameters.Int(side.HasWon ? "gongguozhan_win_baoxiang" : "gongguozhan_lose_baoxiang");

    /// <summary>Whether there is no part that the layout lacks. Falling parts may have moved.</summary>
    static bool IsLeftOf(string layout, List<PlacedPart> ruins)
    {
        var parts = IdsOf(PlacedPart.ParseLayout(layout)!).ToDictionary();
        return IdsOf(ruins).All(part => part.Value <= parts.GetValueOrDefault(part.Key));

        static IEnumerable<KeyValuePair<int, int>> IdsOf(List<PlacedPart> parts) =>
            parts.SelectMany(static part => part.HasExt ? new[] { part.Id, part.Ext } : [part.Id]).CountBy(static id => id);
    }

    protected override void Check()
    {
        Require(Sides.Length == 2);
        Require(UnderAttack.All(castle => Array.Exists(Sides, side => side.Attackers.ContainsKey(castle.Attacker))));
    }

    protected override void CatchUp()
    {
        if (IsOver || Sides.Length == 0) return;
        foreach (var castle in UnderAttack.Where(castle => Realm.Now >= castle.Since + longestAttack)) Abandon(castle);
        var end = WarDay.On(Day, Realm.Now.Offset).End;
        if (Sides[1].IsOfResidents) Sides[0].Raid(Realm.Now, end, Realm.Chance);
        if (Realm.Now >= end && !UnderAttack.Any()) End();
    }

    /// <summary>The server has stopped since it began. The attacker's game may have ended with it, or still fight and report.</summary>
    bool IsCutOff(WarCastle castle) => castle.Since < Realm.Server.Started;

    void Abandon(WarCastle castle)
    {
        if (IsCutOff(castle)) Sides.First(side => side.Attackers.ContainsKey(castle.Attacker)).Attackers[castle.Attacker].Left++;
        castle.Release();
    }

    /// <summary>More stars win, then more castles taken. Still equal, both have won. A guild that is gone has lost.</summary>
    void End()
    {
        IsOver = true;
        foreach (var (side, other) in new[] { (Sides[0], Sides[1]), (Sides[1], Sides[0]) })
        {
            var guild = Guild.Find(Realm, side.Guild);
            side.HasWon = guild is not null && (other.StarsLost, other.CastlesLost).CompareTo((side.StarsLost, side.CastlesLost)) >= 0;
            var fighters = side.Attackers.Where(static each => each.Value.HasFought).Select(each => Realm.FindPlayer(each.Key)).OfType<Player>().ToList();
            if (!side.HasWon || fighters.Count == 0) continue;
            guild!.Add(GuildGoal.Wars);
            foreach (var player in fighters) player.Get<GuildMembership>().WarsWon++;
        }
    }
}
