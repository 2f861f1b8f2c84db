namespace Keepfall.LocalServer;

/// <summary>Looking at guilds and joining them.</summary>
static class GuildCalls
{
    public const int Leader = 0, Member = 2;

    /// <summary>The player's own guild, or null.</summary>
    [Call]
    static object? GetUnionFormation(Player player) => player.Get<GuildMembership>().GuildId is { } id ? GetCurrentUnionData(player, id) : null;

    [Call]
    static void ApplyJoinUnion(Player player, int id) => player.Get<GuildMembership>().Apply(Guild.Get(id));

    [Call]
    static object GetCurrentUnionData(Player player, int id)
    {
        var guild = Guild.Get(id);
        var founders = guild.Founders.Select((founder, index) =>
            new { id = id * 100 + index, name = founder.Name, weiwang = founder.Points, position = index == 0 ? Leader : Member, is_online = false });
        var joined = player.Realm.Shared<GuildRoster>(id).Players.Select(player.Realm.GetPlayer).Select(Person.Of).Select(member =>
            new { id = member.Id, name = member.Name, weiwang = member.Points, position = Member, is_online = member.IsOnline });
        var members = founders.Concat(joined).ToList();
        return new
        {
            id,
            guild_id = id,
            name = guild.Name,
            icon = id.ToString(),
            level = Guild.Level,
            exp = 0,
            weiwang = members.Sum(member => member.weiwang),
            declaration = guild.Declaration,
            agree_type = guild.Admission,
            applyinfo = player.Get<GuildMembership>().Applications.Contains(id),
            members,
        };
    }
}
