namespace Keepfall.LocalServer;

/// <summary>Fragments for other members, and the guild's achievements.</summary>
static class GuildGiftCalls
{
    [Call]
    static object GetGuildDonationList(Player player)
    {
        if (player.Get<GuildMembership>().Guild is not { } guild) return Array.Empty<object>();
        guild.Visit(player);
        return guild.Requests.Select(request => GuildRows.Of(guild, request, player));
    }

    [Call]
    static void ApplyGuildDonation(Player player, int item) => player.Get<GuildMembership>().Request(item);

    [Call]
    static Hashtable DoGuildDonation(Player player, int id) => Guild.Of(player).Give(player, id).ToTable();

    /// <summary>A client reports that a request's time is up. The guild knows that by itself.</summary>
    [Call]
    static void GuildDonationIsEnd(Player player, int id) => player.Get<GuildMembership>().Guild?.Visit(player);

    [Call]
    static object? GetGuildAchieve(Player player) => player.Get<GuildMembership>() is { Guild: { } guild } membership
        ? new { guild_achieve = guild.Shown.Select(guild.StateOf), user = membership.Taken.Join(',') }
        : null;

    [Call]
    static Hashtable GetGuildAchievePrize(Player player, int id) => player.Get<GuildMembership>().Take(id).ToTable();

    /// <summary>1 while an achievement's prize can be taken.</summary>
    [Call]
    static int ShowGuildPrize(Player player) =>
        player.Get<GuildMembership>() is { Guild: { } guild } membership
            && Guild.Achievements.Any(row => guild.IsComplete(row) && !membership.Taken.Contains(row.Id)) ? 1 : 0;
}
