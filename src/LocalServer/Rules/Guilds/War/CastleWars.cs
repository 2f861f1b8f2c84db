namespace Keepfall.LocalServer;

/// <summary>Brings guilds together for their wars. The first member of any guild who comes on a day of war begins all of them.</summary>
[SavedAs("castle-wars")]
sealed class CastleWars : SharedRecord
{
    /// <summary>Guilds fight each other if neither has more than so many times the other's average points.</summary>
    const double Fair = 1.5;

    /// <summary>Who hasn't been seen for longer doesn't bring his guild into a war.</summary>
    static readonly TimeSpan away = TimeSpan.FromDays(4);

    /// <summary>The road has three castles a row, and at least two rows.</summary>
    const int Row = 3, FewestCastles = 6;

    List<Resident>? free;

    public DateOnly Day { get; private set; }

    public int Last { get; private set; }

    /// <summary>The last war of each guild that had one.</summary>
    public Dictionary<int, int> Wars { get; } = [];

    /// <summary>By guild, the residents' guild that it met last.</summary>
    public Dictionary<int, int> Met { get; } = [];

    public static CastleWars Of(Realm realm)
    {
        var wars = realm.Shared<CastleWars>();
        if (WarDay.At(realm.Now)?.Date is { } today && wars.Day < today) wars.Begin(today);
        return wars;
    }

    /// <summary>The guild's war, until the next one begins. A guild that comes late on a day of war still meets residents.</summary>
    public CastleWar? Find(Guild guild)
    {
        var war = Known();
        if (war is not null || WarDay.At(Realm.Now) is null || !CanFight(guild)) return war;
        BeginWithResidents(guild);
        return Known();

        CastleWar? Known() =>
            Wars.TryGetValue(guild.Id, out var id) && CastleWar.Find(Realm, id) is { } war && Array.Exists(war.Sides, side => side.Guild == guild.Id)
                ? war
                : null;
    }

    /// <summary>The war in which the player attacks. He may have been removed from its guild meanwhile.</summary>
    public CastleWar AttackedBy(Player player) =>
        Wars.Values.OrderDescending().Distinct().Select(id => CastleWar.Find(Realm, id)).FirstOrDefault(war => war?.AttackOf(player) is not null)
        ?? throw new RefusedException(CastleWar.NoAttack);

    protected override void Check() => Require(Wars.Values.All(war => war <= Last));

    /// <summary>What a guild would defend now.</summary>
    public List<WarCastle> CastlesOf(Guild guild) => Garrison(guild, StrongestOf(guild), SizeFor(guild.Members.Count));

    static int SizeFor(int members) => Math.Clamp((members + Row - 1) / Row * Row, FewestCastles, LoopBg.Places);

    /// <summary>Somebody was a member yesterday and has been here lately.</summary>
    bool CanFight(Guild guild) =>
        guild.Members.Exists(member => !member.IsResident && member.Joined.Date < Realm.Now.Date && WasHere(Realm.GetPlayer(member.Id)));

    bool WasHere(Player player) => player.IsOnline || player.Get<Visits>().LastSeen > Realm.Now - away;

    void Begin(DateOnly today)
    {
        Day = today;
        foreach (var id in Wars.Values.Distinct().ToArray())
        {
            CastleWar.Find(Realm, id)?.Close();
            Realm.Forget<CastleWar>(id);
        }
        Wars.Clear();
        var guilds = Guild.All(Realm).Where(CanFight)
            .Select(static guild => (Guild: guild, Points: guild.AveragePoints)).OrderBy(static each => each.Points).ToArray();
        for (var i = 0; i < guilds.Length; i++)
        {
            if (i + 1 < guilds.Length && guilds[i + 1].Points <= guilds[i].Points * Fair) BeginBetween(guilds[i].Guild, guilds[++i].Guild);
            else BeginWithResidents(guilds[i].Guild);
        }
    }

    void BeginBetween(Guild left, Guild right)
    {
        var size = SizeFor(Math.Max(left.Members.Count, right.Members.Count));
        var first = SideOf(left, size);
        Begin(first, SideOf(right, size, against: first));
    }

    void BeginWithResidents(Guild guild)
    {
        var (size, points) = (SizeFor(guild.Members.Count), guild.AveragePoints);
        var opponent = ResidentGuild.All.Where(other => other.Id != guild.Id && other.Id != Met.GetValueOrDefault(guild.Id))
            .MinBy(other => Math.Abs(other.Members.Average(static resident => resident.HomePoints) - points))!;
        Met[guild.Id] = opponent.Id;
        var nearest = opponent.Members.OrderBy(resident => Math.Abs(resident.HomePoints - points)).Select(static resident => resident.Id);
        var own = SideOf(guild, size);
        Begin(own, new()
        {
            Guild = opponent.Id,
            Name = opponent.Name,
            Emblem = opponent.Emblem,
            IsOfResidents = true,
            Castles = Garrison(guild, nearest, size, against: own),
        });
    }

    void Begin(WarSide left, WarSide right)
    {
        CastleWar.Begin(Realm, ++Last, left, right);
        foreach (var side in new[] { left, right })
            if (!side.IsOfResidents) Wars[side.Guild] = Last;
    }

    WarSide SideOf(Guild guild, int size, WarSide? against = null) =>
        new() { Guild = guild.Id, Name = guild.Name, Emblem = guild.Emblem, Castles = Garrison(guild, StrongestOf(guild), size, against) };

    static IEnumerable<int> StrongestOf(Guild guild) =>
        guild.Members.OrderBy(static member => member.IsResident).ThenByDescending(guild.PointsOf).Select(static member => member.Id);

    /// <summary>A castle for each of the first members; residents without a guild, as strong as this one's members, guard empty places.</summary>
    /// <param name="against">Whose guards take no other side.</param>
    List<WarCastle> Garrison(Guild guild, IEnumerable<int> members, int size, WarSide? against = null)
    {
        var points = guild.AveragePoints;
        free ??= Guild.FreeResidents(Realm);
        var guards = free.Where(resident => against?.Castles.Exists(castle => castle.Id == resident.Id) != true)
            .OrderBy(resident => Math.Abs(resident.HomePoints - points)).Select(static resident => resident.Id);
        return [.. members.Concat(guards).Take(size).Select(id => WarCastle.Of(Realm, id)).OrderByDescending(static castle => castle.Points)];
    }
}
