namespace Keepfall.LocalServer;

static class GuildChatCalls
{
    /// <summary>What was said, and who wants to fight.</summary>
    [Call]
    static IEnumerable<object> GetChatMes(Player player) => player.Get<GuildMembership>().GuildId is null
        ? []
        : Log(player).Read().Select(RowOf).Concat(player.Realm.Server.Duels.GuildOffers.SeenBy(player));

    /// <summary>Everybody of the guild who is there gets the line, the sender too.</summary>
    [Call]
    static void SendMessage(Player player, string text)
    {
        player.Limit(ChatLog.Pace);
        var row = RowOf(Log(player).Write(player, text));
        foreach (var member in player.Realm.Shared<GuildRoster>(GuildOf(player)).Players) player.Realm.GetPlayer(member).Push("send_chat_world", row);
    }

    static int GuildOf(Player player) => player.Get<GuildMembership>().GuildId ?? throw new RefusedException("请加入公国后再发言!");

    static ChatLog Log(Player player) => new(player.Realm, "guild " + GuildOf(player));

    static object RowOf(ChatLine line)
    {
        var (person, time) = (Person.Of(line.Author), line.Time.ToUnixTimeSeconds());
        return new
        {
            type = UnionChatType.Normal,
            userid = person.Id,
            user_id = person.Id,
            name = person.Name,
            head = person.Head,
            headbox = person.Frame,
            title = person.Title,
            position = GuildCalls.Member,
            msg = line.Text,
            created_at = time,
            time,
        };
    }
}
