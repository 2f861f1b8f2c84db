namespace Keepfall.LocalServer;

/// <summary>Who comes and goes.</summary>
partial class Guild
{
    const int NewsKept = 20;

    /// <summary>What clients are told of applications.</summary>
    const int Settled = 2, AllSettled = 3;

    public List<GuildApplication> Applications { get; } = [];

    /// <summary>The oldest first.</summary>
    public List<GuildNews> News { get; } = [];

    /// <summary>Among residents somebody must be able to answer applications.</summary>
    GuildPosition PositionOfNew =>
        IsOfResidents && !Members.Exists(static member => member.Position == GuildPosition.Officer) ? GuildPosition.Officer : GuildPosition.Member;

    /// <summary>Takes a player or resident in. The caller has made sure that he may join.</summary>
    public void Admit(int id)
    {
        var player = Resident.Find(id) is null ? Realm.GetPlayer(id) : null;
        if (player is null) EndApplicationsOf(id);
        player?.Get<GuildMembership>().Enter(this);
        Settle(id);
        Members.Add(new() { Id = id, Position = Members.Count == 0 ? GuildPosition.Leader : PositionOfNew, Joined = Realm.Now });
        if (Members.Count > 1) Announce(id, GuildNews.Joined);
        Raise(GuildGoal.Members, Members.Count);
    }

    /// <summary>Takes a member out, with all that he asked for. Without players a guild of theirs ends.</summary>
    public void Remove(int id)
    {
        var member = Find(id)!;
        if (!member.IsResident)
        {
            var player = Realm.GetPlayer(id);
            Realm.Server.Duels.GuildOffers.Withdraw(player);
            player.Get<GuildMembership>().Exit(this);
        }
        Members.Remove(member);
        EndRequestsOf(id);
        if (!IsOfResidents && !People.Any())
        {
            End();
            return;
        }
        if (member.Position == GuildPosition.Leader) ChooseLeader();
        Announce(id, GuildNews.Left);
    }

    /// <summary>Takes in somebody who has applied, and writes to him.</summary>
    public void Accept(int id)
    {
        Admit(id);
        Realm.FindPlayer(id)?.Get<Letters>().Send(new("公国申请", Name, "你的申请通过了，大家在公国大厅等你。"));
    }

    public void SetPosition(GuildMember member, GuildPosition position)
    {
        if (position == GuildPosition.Leader) Leader.Position = GuildPosition.Member;
        member.Position = position;
        Tell("SetGuildPosition", new Hashtable { ["memberid"] = member.Id, ["position"] = position });
    }

    /// <summary>Adds an application for whoever answers them.</summary>
    public void Ask(int id)
    {
        Applications.Add(new(id, Realm.Now));
        Tell(GuildPosition.Officer, "ApplyUnionCreate", GuildRows.OfApplication(Person.Find(Realm, id)!));
    }

    /// <summary>Removes an application, if there is one.</summary>
    public void Settle(int id)
    {
        if (Applications.RemoveAll(application => application.Id == id) > 0)
            Tell(GuildPosition.Officer, "ApplyUnionCreate", new Hashtable { ["userid"] = id, ["status"] = Applications.Count == 0 ? AllSettled : Settled });
    }

    public void TurnDown(int id)
    {
        if (Resident.Find(id) is not null) RefusedResidents.Add(id);
        else if (Realm.FindPlayer(id) is { } player && player.Get<GuildMembership>().Applications.Remove(Id))
            player.Get<Letters>().Send(new("公国申请", Name, "这次没有通过你的申请，去看看其他公国吧。"));
        Settle(id);
    }

    /// <summary>A resident who joins takes back what he has asked other guilds.</summary>
    void EndApplicationsOf(int resident)
    {
        var asked = Realm.Database.Rows(
            "SELECT owner FROM records, json_each(records.json, '$.Applications') WHERE kind = 'guild' AND json_extract(value, '$.Id') = $1",
            static row => row.GetInt32(0), resident);
        foreach (var guild in asked.Where(guild => guild != Id)) Find(Realm, guild)?.Settle(resident);
    }

    /// <summary>The officer who has served longest follows, else the player who has.</summary>
    void ChooseLeader()
    {
        var next = Members.Where(static member => !member.IsResident).MinBy(static member => (member.Position, member.Joined))!;
        next.Position = GuildPosition.Leader;
        Tell("SetGuildPosition", new Hashtable { ["memberid"] = next.Id, ["position"] = next.Position });
    }

    void Announce(int id, string what)
    {
        var news = new GuildNews(Realm.Now, id, Person.Find(Realm, id)?.Name ?? "", what);
        News.Add(news);
        if (News.Count > NewsKept) News.RemoveAt(0);
        Tell("send_chat_world", GuildRows.Of(this, news));
    }

    void End()
    {
        foreach (var application in Applications) Realm.FindPlayer(application.Id)?.Get<GuildMembership>().Applications.Remove(Id);
        Chat.Clear();
        Realm.Database.Execute("DELETE FROM guilds WHERE id = $1", Id);
        Realm.Forget<Guild>(Id);
    }
}
