namespace Keepfall.LocalServer;

/// <summary>Which guild a player is in or wants to join, and what he has done for guilds.</summary>
[SavedAs("guild-membership")]
sealed class GuildMembership : PlayerRecord
{
    const int MostApplications = 10;

    /// <summary>After this time residents let in whoever has a good part of their points.</summary>
    static readonly TimeSpan residentsPause = TimeSpan.FromMinutes(10);

    /// <summary>Between two requests for fragments.</summary>
    static readonly TimeSpan requestPause = TimeSpan.FromHours(4);

    public int? GuildId { get; private set; }

    /// <summary>Null also when the guild's damaged record has lost him.</summary>
    public Guild? Guild => GuildId is { } id && Guild.Find(Player.Realm, id) is { } guild && guild.Find(Player.Id) is not null ? guild : null;

    /// <summary>The guilds that the player has asked to join.</summary>
    public HashSet<int> Applications { get; } = [];

    /// <summary>When he last left a guild of his own will.</summary>
    public DateTimeOffset Left { get; private set; }

    public DateOnly Day { get; private set; }

    public int RequestsToday { get; private set; }

    public int GiftsToday { get; private set; }

    /// <summary>In all guilds together.</summary>
    public int Gifts { get; private set; }

    /// <summary>In castle wars, in all guilds together.</summary>
    public int StarsTaken { get; set; }
    public int WarsWon { get; set; }

    public DateTimeOffset LastRequest { get; private set; }

    /// <summary>The achievements whose prize was taken, each once, whatever guild it was in.</summary>
    public SortedSet<int> Taken { get; } = [];

    public DateTimeOffset NextRequest => LastRequest + requestPause;

    public static List<int> Of(Realm realm, int guild) => realm.Database.Rows(
        "SELECT owner FROM records WHERE kind = 'guild-membership' AND json_extract(json, '$.GuildId') = $1 ORDER BY owner",
        static row => row.GetInt32(0), guild);

    /// <summary>Refuses a player who has a guild, or has just left one.</summary>
    public void RequireFree()
    {
        Refuse.If(Guild is not null, "你已经加入了公国");
        Refuse.If(Player.Now < Left.AddSeconds(Tables.Parameters.Int("guild_cdtime")), "刚离开公国，请过一会儿再来");
    }

    /// <summary>Lets the player in, or stores the application.</summary>
    public void Apply(Guild guild)
    {
        RequireFree();
        Refuse.If(guild.Admission == Admission.Closed, "该公国拒绝申请");
        Refuse.Unless(guild.HasRoom, Guild.IsFull);
        if (guild.Admission == Admission.AtOnce)
        {
            guild.Admit(Player.Id);
            return;
        }
        Refuse.If(Applications.Contains(guild.Id), "你已经申请过了");
        Refuse.If(Applications.Count >= MostApplications, "你的申请太多了，请等一等答复");
        Applications.Add(guild.Id);
        guild.Ask(Player.Id);
    }

    public void Leave()
    {
        var guild = Guild.Of(Player);
        Refuse.If(guild.Leader.Id == Player.Id && guild.People.Count() > 1, "请先把首领转让给其他成员");
        guild.Remove(Player.Id);
        Left = Player.Now;
    }

    /// <summary>Asks the guild for fragments of a skill below its top level, or of a locked part.</summary>
    public void Request(int item)
    {
        var guild = Guild.Of(Player);
        var card = GuildRequest.CardOf(item);
        Refuse.Unless(card.Kind == CardKind.Skill
            ? Player.Get<Skills>().Levels.TryGetValue(item, out var level) && level < Tables.Parameters.Int("maxSkillLv")
            : !Player.Get<Castles>().HasPart(item), "这张卡不能请求捐赠");
        Refuse.If(RequestsToday >= Tables.Parameters.Int("uniondonationnum"), "今日请求捐赠次数已达上限");
        Refuse.If(Player.Now < NextRequest, "刚刚请求过，请过一会儿再来");
        Refuse.If(guild.Requests.Exists(request => request.Member == Player.Id && request.Item == item), "这张卡已经在请求捐赠了");
        RequestsToday++;
        LastRequest = Player.Now;
        guild.Request(Player.Id, item, Player.Now);
    }

    public Prizes Take(int achievement)
    {
        var row = Tables.Get("group_achievement")[achievement];
        Refuse.Unless(Guild.Of(Player).IsComplete(row), "公国还没有完成这个成就");
        Refuse.Unless(Taken.Add(achievement), "已领取该奖励");
        return Player.Inventory.Grant(row.Prizes("gift"));
    }

    internal void CountGift()
    {
        Refuse.If(GiftsToday >= Tables.Parameters.Int("juanzengcishu_limit"), "今天的捐赠次数已经用完");
        GiftsToday++;
        Gifts++;
        Player.Get<Tasks>().Count(TaskEvent.Guild);
    }

    internal void Enter(Guild guild)
    {
        EndApplications();
        GuildId = guild.Id;
    }

    /// <summary>The player is out. What he could have taken comes by letter.</summary>
    internal void Exit(Guild guild)
    {
        GuildId = null;
        var left = Guild.Achievements.Where(row => guild.IsComplete(row) && Taken.Add(row.Id)).ToList();
        Letters.SendLeft(Player, guild.Name, [.. left.SelectMany(static row => row.Prizes("gift"))]);
    }

    /// <summary>For a player whose account is deleted.</summary>
    internal void Forget()
    {
        EndApplications();
        Guild?.Remove(Player.Id);
    }

    protected override void CatchUp()
    {
        if (Player.Today > Day)
        {
            Day = Player.Today;
            RequestsToday = GiftsToday = 0;
        }
        AskResidents();
    }

    void EndApplications()
    {
        foreach (var id in Applications) Guild.Find(Player.Realm, id)?.Settle(Player.Id);
        Applications.Clear();
    }

    /// <summary>Residents answer the applications to their own guilds by themselves.</summary>
    void AskResidents()
    {
        foreach (var id in Applications.Where(static id => id < Guild.FirstOfPlayers).ToArray())
        {
            var guild = Guild.Get(Player.Realm, id);
            if (guild.Applications.Find(application => application.Id == Player.Id) is { } open && Player.Now < open.Time + residentsPause) continue;
            if (guild.HasRoom && Player.Get<Standing>().Points >= guild.AveragePoints / 2)
            {
                guild.Accept(Player.Id);
                return;
            }
            guild.TurnDown(Player.Id);
        }
    }
}
