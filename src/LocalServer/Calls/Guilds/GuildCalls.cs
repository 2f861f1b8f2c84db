/*
 * Handles a player's way into and out of a guild: searching, applying, founding and leaving.
 * GuildSearch finds guilds, GuildMembership holds the player's own guild and applications, and
 * GuildRows shapes the answers. Lists get the short Summary, while a single guild is sent Whole.
 */
namespace Keepfall.LocalServer;

/// <summary>Looking for a guild, joining, founding and leaving it.</summary>
static class GuildCalls
{
    /// <summary>The player's own guild, or null.</summary>
    [Call]
    static object? GetUnionFormation(Player player)
    {
        // Called for its effect only, and before the test for a guild, so it happens for players
        // without one too.
        CastleWars.Of(player.Realm);
        if (player.Get<GuildMembership>().Guild is not { } guild) return null;
        // The visit comes before the rows are built, so that what it changes is already in the
        // answer.
        guild.Visit(player);
        return GuildRows.Whole(guild, player);
    }

    /// <summary>
    /// The guild need not be the player's own; for an outsider created_at is 0.
    /// </summary>
    [Call]
    static object GetCurrentUnionData(Player player, int id) => GuildRows.Whole(Guild.Get(player.Realm, id), player);

    [Call]
    static object GetPartUnionDatas(Player player) => new GuildSearch(player).Suggest().Select(guild => GuildRows.Summary(guild, player));

    [Call]
    static object SearchUnion(Player player, string text) => new GuildSearch(player).Find(text).Select(guild => GuildRows.Summary(guild, player));

    /// <summary>For asking all that take new members.</summary>
    [Call]
    static object GetReachAskUnion(Player player, int ignored = 0)
    {
        var applications = player.Get<GuildMembership>().Applications;
        return new GuildSearch(player).Reachable()
            .Select(guild => new { id = guild.Id, apply = applications.Contains(guild.Id) ? 1 : 0, agree_type = guild.Admission });
    }

    [Call]
    static void ApplyJoinUnion(Player player, int id) => player.Get<GuildMembership>().Apply(Guild.Get(player.Realm, id));

    /// <param name="tier">Guilds ask for none.</param>
    [Call]
    static object CreateUnion(Player player, string name, int emblem, int tier, Admission admission, string notice)
    {
        // Being free, the unlock, the name and the notice are dealt with before Pay, so a refusal
        // at one of these steps costs no gems. The texts that GuildText returns replace those the
        // client sent.
        player.Get<GuildMembership>().RequireFree();
        Refuse.Unless(SystemUnlocks.IsOpen((int)SystemType.公国, player), "公国还没有开放");
        name = GuildText.Name(player.Realm, name);
        notice = GuildText.Notice(notice);
        player.Inventory.Pay(ItemId.Gem, Tables.Parameters.Int("create_guild"));
        return GuildRows.Whole(Guild.Found(player, name, GuildText.Emblem(emblem), admission, notice), player);
    }

    [Call]
    static void Exit(Player player) => player.Get<GuildMembership>().Leave();
}
