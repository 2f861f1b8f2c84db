namespace Keepfall.LocalServer;

/// <summary>
/// A guild of players, or one of the residents' own, which has a lower id and which players can join too. A player is in one guild at most;
/// his <see cref="GuildMembership"/> names it.
/// </summary>
[SavedAs("guild")]
sealed partial class Guild : SharedRecord
{
    public const int FirstOfPlayers = 1001;

    /// <summary>The number of "ClearCache" by which a client loads its guild again.</summary>
    const string GuildCache = "2";

    public const string NoRights = "您的权限不足！", IsFull = "公国人数已满！";

    public int Id { get; private set; }

    public string Name { get; private set; } = "";

    /// <summary>An "icon" of "unioniconconfig".</summary>
    public int Emblem { get; private set; }

    public Admission Admission { get; private set; }

    public string Notice { get; private set; } = "";

    /// <summary>All that the guild has ever got; its level follows.</summary>
    public int Experience { get; private set; }

    /// <summary>In the order in which they joined.</summary>
    public List<GuildMember> Members { get; } = [];

    public bool IsOfResidents => Id < FirstOfPlayers;

    public int Level => Row.Int("level");

    public int MostMembers => Row.Int("maxmember");

    public bool HasRoom => Members.Count < MostMembers;

    public IEnumerable<Player> People => Members.Where(static member => !member.IsResident).Select(member => Realm.GetPlayer(member.Id));

    public GuildMember Leader => Members.Find(static member => member.Position == GuildPosition.Leader)!;

    public int Points => Members.Sum(PointsOf);

    public int AveragePoints => Points / Members.Count;

    public ChatLog Chat => new(Realm, "guild " + Id);

    Row Row => Tables.Get("group_conf").Last(row => row.Int("upexp") <= Experience);

    /// <summary>Null for an id that no guild has, or has any more.</summary>
    public static Guild? Find(Realm realm, int id)
    {
        var guild = realm.Shared<Guild>(id);
        if (guild.Id != 0) return guild;
        if (ResidentGuild.Find(id) is { } residents) guild.Begin(residents, residents.Members);
        // Its record was damaged.
        else if (realm.Database.Value<string>("SELECT name FROM guilds WHERE id = $1", id) is { } name && GuildMembership.Of(realm, id).Count > 0)
            guild.Begin(new(name, 1, 1, Admission.Reviewed, ""), []);
        return guild.Id == 0 ? null : guild;
    }

    /// <summary>Players' and residents'.</summary>
    public static IEnumerable<Guild> All(Realm realm) => realm.Database.Rows("SELECT id FROM guilds ORDER BY id", static row => row.GetInt32(0))
        .Concat(ResidentGuild.All.Select(static guild => guild.Id)).Select(id => Find(realm, id)).OfType<Guild>();

    public static Guild Get(Realm realm, int id) => Find(realm, id) ?? throw new RefusedException("没有这个公国");

    /// <summary>The player's own.</summary>
    public static Guild Of(Player player) => player.Get<GuildMembership>().Guild ?? throw new RefusedException("请先加入公国");

    /// <summary>A player's or resident's, or null. A resident counts from the call after the one in which he joined.</summary>
    public static Guild? OfPerson(Realm realm, int person)
    {
        if (Resident.Find(person) is not { } resident) return realm.GetPlayer(person).Get<GuildMembership>().Guild;
        var guilds = ResidentGuild.Of(resident) is { } founded ? [founded.Id] : realm.Database.Rows(
            "SELECT owner FROM records, json_each(records.json, '$.Members') WHERE kind = 'guild' AND json_extract(value, '$.Id') = $1",
            static row => row.GetInt32(0), person);
        return guilds.Select(id => Find(realm, id)).FirstOrDefault(guild => guild?.Find(person) is not null);
    }

    public static Guild Found(Player founder, string name, int emblem, Admission admission, string notice)
    {
        var realm = founder.Realm;
        var id = realm.Database.Value<int>("INSERT INTO guilds (name) VALUES ($1) RETURNING id", name);
        var guild = realm.Shared<Guild>(id);
        (guild.Id, guild.Name, guild.Emblem, guild.Admission, guild.Notice) = (id, name, emblem, admission, notice);
        // Residents come from the first day on.
        guild.Day = realm.Today.AddDays(-1);
        guild.Admit(founder.Id);
        return guild;
    }

    public GuildMember? Find(int member) => Members.Find(each => each.Id == member);

    /// <summary>Refuses whoever has a lower position.</summary>
    public GuildMember Require(Player player, GuildPosition lowest) =>
        Find(player.Id) is { } member && member.Position <= lowest ? member : throw new RefusedException(NoRights);

    /// <summary>Calls a method of all members' clients.</summary>
    public void Tell(string method, params object?[] values) => Tell(GuildPosition.Member, method, values);

    public void Tell(GuildPosition lowest, string method, params object?[] values)
    {
        foreach (var member in Members)
            if (member.Position <= lowest) Realm.Server.SessionOf(member.Id)?.Push(Realm, method, values);
    }

    /// <summary>Lets the others' clients load the guild again. Whose change it is knows it.</summary>
    public void TellChange(int by)
    {
        foreach (var member in Members)
            if (member.Id != by) Realm.Server.SessionOf(member.Id)?.Push(Realm, "ClearCache", GuildCache);
    }

    public void Rename(string name)
    {
        Realm.Database.Execute("UPDATE guilds SET name = $1 WHERE id = $2", name, Id);
        Name = name;
    }

    public void SetEmblem(int emblem) => Emblem = emblem;

    public void SetAdmission(Admission admission) => Admission = admission;

    public void SetNotice(string notice) => Notice = notice;

    protected override void Check()
    {
        Require(Id == Number);
        Require(Experience >= 0);
        Require(Members.Count(static member => member.Position == GuildPosition.Leader) == 1);
        Require(Members.TrueForAll(member => member.IsResident || Realm.FindPlayer(member.Id) is not null));
    }

    /// <summary>A request of somebody who isn't there, or for a card that the game doesn't have, is dropped.</summary>
    protected override void CatchUp() => Requests.RemoveAll(request => Find(request.Member) is null || !GuildRequest.CanBeFor(request.Item));

    /// <param name="founded">What the guild begins with. Which players are in it stands in their own records.</param>
    void Begin(ResidentGuild founded, IEnumerable<Resident> residents)
    {
        (Id, Name, Emblem, Admission, Notice) = (Number, founded.Name, founded.Emblem, founded.Admission, founded.Notice);
        Experience = Tables.Get("group_conf").Find("level", founded.Level)!.Int("upexp");
        foreach (var resident in residents) Members.Add(new() { Id = resident.Id, Position = GuildPosition.Member });
        if (Members.Count > 0) Members[^1].Position = GuildPosition.Leader;
        foreach (var player in GuildMembership.Of(Realm, Id))
            Members.Add(new() { Id = player, Position = Members.Count == 0 ? GuildPosition.Leader : PositionOfNew, Joined = Realm.Now });
        Progress[GuildGoal.Members] = Members.Count;
        Progress[GuildGoal.Points] = Points;
    }

    public int PointsOf(GuildMember member) => Resident.Find(member.Id)?.PointsOn(Realm.Today) ?? Realm.GetPlayer(member.Id).Get<Standing>().Points;
}
