/*
 * Carries out what only a guild's leader or officers may do: changing its looks and rules,
 * answering applications, giving offices and removing members. Each changing call first gets the
 * guild through Led or Officed, which check the player's rank, and touches the guild only
 * afterwards. The four settings share Change, which adds a limit on their pace and tells the
 * members.
 */
namespace Keepfall.LocalServer;

/// <summary>What a guild's leader and officers do.</summary>
static class GuildOfficeCalls
{
    const string Withdrawn = "玩家已取消申请";

    /// <summary>Each change makes all members' clients load the guild again.</summary>
    static readonly Limit changes = new(5, TimeSpan.FromSeconds(30));

    [Call]
    static void ChangeUnionIcon(Player player, int emblem) => Change(player, guild => guild.SetEmblem(GuildText.Emblem(emblem)));

    [Call]
    static void ChangeCheckMethod(Player player, Admission admission) => Change(player, guild => guild.SetAdmission(admission));

    [Call]
    static void ChangeNotice(Player player, string text) => Change(player, guild => guild.SetNotice(GuildText.Notice(text)));

    [Call]
    static void ChangeUnionName(Player player, string name) => Change(player, guild => guild.Rename(GuildText.Name(player.Realm, name, guild.Name)));

    /// <summary>Players before residents. Ordinary members see none.</summary>
    [Call]
    static object GetAllApplyers(Player player) =>
        player.Get<GuildMembership>().Guild is { } guild && guild.Find(player.Id)!.Position < GuildPosition.Member
            ? guild.Applications.Select(application => Person.Find(player.Realm, application.Id)).OfType<Person>().OrderBy(static person => person.IsResident)
                .Select(GuildRows.OfApplication).Fitting()
            : [];

    [Call]
    static void AgreeNewJoinApply(Player player, int id)
    {
        // The application may have gone since the client loaded its list, so it is looked for
        // again, and room is checked before the guild accepts.
        var guild = Officed(player);
        Refuse.Unless(guild.Applications.Exists(application => application.Id == id), Withdrawn);
        Refuse.Unless(guild.HasRoom, Guild.IsFull);
        guild.Accept(id);
    }

    [Call]
    static void RefuseNewJoinApply(Player player, int[] ids)
    {
        // The rank is checked once for the whole list; an empty list changes nothing.
        var guild = Officed(player);
        foreach (var id in ids) guild.TurnDown(id);
    }

    /// <summary>Residents hold no office.</summary>
    [Call]
    static void SetPositon(Player player, int id, GuildPosition position)
    {
        var guild = Led(player);
        var member = MemberOf(guild, player, id);
        Refuse.If(member.IsResident, "电脑居民不能担任职位");
        Refuse.If(member.Position == position, "他已经是这个职位了");
        // The limit matters only when an officer is made. Somebody who already is one was refused
        // above, so he is never counted against himself: with a limit of 2 and two officers a
        // third is refused, while demoting one passes.
        Refuse.If(position == GuildPosition.Officer
            && guild.Members.Count(static each => each.Position == GuildPosition.Officer) >= Tables.Parameters.Int("group2rdNum"), "官员人数已满");
        guild.SetPosition(member, position);
    }

    /// <summary>An officer can remove ordinary members. Residents stay in their own guilds.</summary>
    [Call]
    static void DeleteMember(Player player, int id)
    {
        var guild = Officed(player);
        var member = MemberOf(guild, player, id);
        // A smaller position is a higher rank, and the comparison is strict, so an officer can
        // remove neither another officer nor the leader.
        Refuse.Unless(guild.Find(player.Id)!.Position < member.Position, Guild.NoRights);
        Refuse.If(guild.IsOfResidents && member.IsResident, Guild.NoRights);
        guild.Remove(id);
        // Only somebody known to the realm as a player is told; for others FindPlayer gives null
        // and nothing is sent.
        player.Realm.FindPlayer(id)?.Push("KickMessage", id);
    }

    /// <summary>
    /// The order matters: a player without the rank is refused before the limit counts his try, and
    /// members hear of a change only once it has succeeded. The checks of GuildText inside the
    /// callers' lambdas run at change(guild), so a value refused there comes after the limit.
    /// </summary>
    static void Change(Player player, Action<Guild> change)
    {
        var guild = Led(player);
        player.Limit(changes);
        change(guild);
        guild.TellChange(by: player.Id);
    }

    static Guild Led(Player player) => With(player, GuildPosition.Leader);

    static Guild Officed(Player player) => With(player, GuildPosition.Officer);

    /// <summary>
    /// Nothing is tested here, so Guild.Of and Require have to throw in order to refuse.
    /// </summary>
    static Guild With(Player player, GuildPosition lowest)
    {
        var guild = Guild.Of(player);
        guild.Require(player, lowest);
        return guild;
    }

    /// <summary>
    /// The player's own id counts as not found, so a leader cannot change his own position and
    /// nobody can remove himself this way.
    /// </summary>
    static GuildMember MemberOf(Guild guild, Player player, int id) =>
        id != player.Id && guild.Find(id) is { } member ? member : throw new RefusedException("公国里没有这位成员");
}
