/*
 * Turns guilds, members, applications, chat lines, news and requests into the objects and tables
 * that clients read. Summary and Whole describe a guild, and Whole takes its members from
 * OfMember. Chat lines, offers to fight and requests in the chat all start from OfSender, which
 * fills in who and when, and then add their own keys. Nothing here changes a guild. Key names and
 * value types differ between rows for the same fact, so they must not be unified on one side only.
 */
namespace Keepfall.LocalServer;

/// <summary>Guilds and what belongs to them, as clients read it.</summary>
static class GuildRows
{
    /// <summary>In a list of guilds.</summary>
    public static object Summary(Guild guild, Player viewer)
    {
        // The leader must be findable as a person, since his id and name are read without a test.
        var leader = Person.Find(viewer.Realm, guild.Leader.Id)!;
        // applyinfo is 1 or 0 here but a bool in Whole, and head and headbox are texts here but
        // sent as they are in the other rows.
        return new
        {
            id = guild.Id,
            name = guild.Name,
            icon = guild.Emblem.ToString(),
            level = guild.Level,
            count = guild.Members.Count,
            agree_type = guild.Admission,
            applyinfo = viewer.Get<GuildMembership>().Applications.Contains(guild.Id) ? 1 : 0,
            declaration = guild.Notice,
            user_id = leader.Id,
            user_name = leader.Name,
            head = leader.Head.ToString(),
            headbox = leader.Frame.ToString(),
        };
    }

    /// <summary>With all members.</summary>
    public static object Whole(Guild guild, Player viewer) => new
    {
        id = guild.Id,
        guild_id = guild.Id,
        name = guild.Name,
        icon = guild.Emblem.ToString(),
        level = guild.Level,
        exp = guild.Experience,
        weiwang = guild.Points,
        agree_type = guild.Admission,
        applyinfo = viewer.Get<GuildMembership>().Applications.Contains(guild.Id),
        declaration = guild.Notice,
        created_at = guild.Find(viewer.Id)?.Joined.ToUnixTimeSeconds() ?? 0,
        members = guild.Members.Select(member => OfMember(member, viewer.Realm)),
    };

    /// <summary>
    /// The id goes out as userid, not id, and status is 1 whether or not the person is there.
    /// </summary>
    public static Hashtable OfApplication(Person person) => new()
    {
        ["userid"] = person.Id,
        ["name"] = person.Name,
        ["weiwang"] = person.Points,
        ["head"] = person.Head,
        ["headbox"] = person.Frame,
        ["status"] = 1,
    };

    /// <summary>What a member said.</summary>
    public static Hashtable Of(Guild guild, ChatLine line)
    {
        var row = OfSender(guild, Person.Of(line.Author), UnionChatType.Normal, line.Time);
        row["msg"] = line.Text;
        return row;
    }

    /// <summary>
    /// No person is looked up, because the news carries its own name. Name and event share msg,
    /// split by '|': a name shown as "Ann" and a What of "x" give "Ann|x". Somebody no longer in
    /// the guild is shown as an ordinary member.
    /// </summary>
    public static Hashtable Of(Guild guild, GuildNews news)
    {
        var time = news.Time.ToUnixTimeSeconds();
        return new()
        {
            ["type"] = UnionChatType.NewMember,
            ["userid"] = news.Member,
            ["user_id"] = news.Member,
            ["msg"] = $"{ResidentMark.NameOf(news.Member, news.Name)}|{news.What}",
            ["position"] = guild.Find(news.Member)?.Position ?? GuildPosition.Member,
            ["created_at"] = time,
            ["time"] = time,
        };
    }

    /// <summary>Somebody's offer to fight, or its end.</summary>
    public static Hashtable OfOffer(Guild guild, Person person, string what, DateTimeOffset time)
    {
        // The method key tells the client what became of the offer; the caller chooses its text.
        var row = OfSender(guild, person, UnionChatType.Fight, time);
        row["method"] = what;
        return row;
    }

    /// <summary>A request as a line of the chat.</summary>
    public static Hashtable OfAsking(Guild guild, GuildRequest request, Realm realm)
    {
        // Who asked must still be findable as a person, though not as a member, since OfSender has
        // a fallback for the position.
        var row = OfSender(guild, Person.Find(realm, request.Member)!, UnionChatType.Request, request.Created);
        row["method"] = "SomeBodyAskSkill";
        // The same item is goods_id in the list of donations.
        row["skillid"] = request.Item;
        return row;
    }

    public static object Of(Guild guild, GuildRequest request, Player viewer)
    {
        // Stricter than the chat line of the same request: the position is read without a
        // fallback, so the asker must still be in the guild.
        var person = Person.Find(viewer.Realm, request.Member)!;
        // leftcount is worked out for the viewer, so each player needs his own row.
        return new
        {
            id = request.Id,
            userid = person.Id,
            name = person.Name,
            head = person.Head,
            headbox = person.Frame,
            position = guild.Find(person.Id)!.Position,
            goods_id = request.Item,
            target_count = request.Target,
            count = request.Count,
            leftcount = request.LeftFor(viewer.Id),
            created_at = request.Created.ToUnixTimeSeconds(),
            end_time = request.End.ToUnixTimeSeconds(),
        };
    }

    /// <summary>
    /// created_at is when the member joined, not when his account was made.
    /// </summary>
    static object OfMember(GuildMember member, Realm realm)
    {
        var person = Person.Find(realm, member.Id)!;
        // Residents have no Visits to read, so their last logout is the realm's present time;
        // GetPlayer is called for players only.
        return new
        {
            id = person.Id,
            name = person.Name,
            head = person.Head,
            headbox = person.Frame,
            title = person.Title,
            weiwang = person.Points,
            position = member.Position,
            is_online = person.Presence,
            lastlogout = realm.ReadingOf(person.IsResident ? realm.Now : realm.GetPlayer(person.Id).Get<Visits>().LastSeen),
            created_at = member.Joined.ToUnixTimeSeconds(),
        };
    }

    /// <summary>
    /// Id and time each go out under two keys, which have to stay equal. A sender who has left the
    /// guild is shown as an ordinary member, so his old lines can still be listed.
    /// </summary>
    static Hashtable OfSender(Guild guild, Person person, UnionChatType type, DateTimeOffset time) => new()
    {
        ["type"] = type,
        ["userid"] = person.Id,
        ["user_id"] = person.Id,
        ["name"] = person.Name,
        ["head"] = person.Head,
        ["headbox"] = person.Frame,
        ["title"] = person.Title,
        ["position"] = guild.Find(person.Id)?.Position ?? GuildPosition.Member,
        ["created_at"] = time.ToUnixTimeSeconds(),
        ["time"] = time.ToUnixTimeSeconds(),
    };
}
