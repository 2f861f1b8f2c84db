namespace Keepfall.LocalServer;

static class GuildChatCalls
{
    /// <summary>What was said, who came, and who wants to fight.</summary>
    [Call]
    static IEnumerable<object> GetChatMes(Player player)
    {
        if (player.Get<GuildMembership>().Guild is not { } guild) return [];
        guild.Visit(player);
        return guild.Chat.Read().Select(line => GuildRows.Of(guild, line)).Concat(guild.News.Select(news => GuildRows.Of(guild, news)))
            .Concat(guild.Requests.Select(request => GuildRows.OfAsking(guild, request, player.Realm)))
            .Concat(player.Realm.Server.Duels.GuildOffers.SeenBy(player));
    }

    /// <summary>Everybody of the guild who is there gets the line, the sender too.</summary>
    [Call]
    static void SendMessage(Player player, string text)
    {
        var guild = player.Get<GuildMembership>().Guild ?? throw new RefusedException("请加入公国后再发言!");
        player.Limit(ChatLog.Pace);
        guild.Tell("send_chat_world", GuildRows.Of(guild, guild.Chat.Write(player, text)));
    }
}
