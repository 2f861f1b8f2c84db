using Keepfall.Game;

namespace Keepfall.LocalServer;

/// <summary>
/// Members of a guild who want a friendly duel with any other. An offer lives in memory and stands until somebody takes it up, or its player
/// withdraws it, leaves or enters another fight. Use it inside a transaction.
/// </summary>
sealed class GuildOffers(DuelHall hall)
{
    /// <summary>The player and when he made his offer.</summary>
    readonly Dictionary<int, DateTimeOffset> open = [];

    public bool IsEmpty => open.Count == 0;

    public void Make(Player player)
    {
        Refuse.If(GuildOf(player) is null, "请先加入公国");
        Refuse.If(hall.IsBusy(player.Id), Invitations.Unavailable);
        if (open.TryAdd(player.Id, player.Now)) Tell(player, "CreatFightMes");
    }

    /// <summary>Does nothing when the offer is gone.</summary>
    public void Withdraw(Player player)
    {
        if (open.Remove(player.Id)) Tell(player, "CancelFightMes");
    }

    /// <summary>Opens the room, if the offer still stands and both are free.</summary>
    public void Accept(Player player, int from)
    {
        Refuse.Unless(from != player.Id && open.ContainsKey(from), Invitations.Unavailable);
        var sender = player.Realm.GetPlayer(from);
        Refuse.If(GuildOf(sender) != GuildOf(player) || hall.RoomOf(player.Id) is not null || Friends.Blocks(player.Realm, from, player.Id), Invitations.Unavailable);
        Withdraw(sender);
        Withdraw(player);
        hall.Invitations.Begin(player.Realm, new FriendlyDuel(GamePara.FIGHT_TYPE_GPVSFP, "guild_apply"), Contender.Of(sender), Contender.Of(player));
    }

    /// <summary>The open offers in a player's guild, for its chat.</summary>
    public IEnumerable<Hashtable> SeenBy(Player member) =>
        open.Keys.Select(member.Realm.GetPlayer).Where(player => GuildOf(player) == GuildOf(member)).Select(player => RowOf(player, "CreatFightMes"));

    /// <summary>Ends the offers whose player has gone.</summary>
    public void Tick(Realm realm)
    {
        foreach (var player in open.Keys.Select(realm.GetPlayer).Where(player => !player.IsOnline || hall.RoomOf(player.Id) is not null).ToArray()) Withdraw(player);
    }

    static int? GuildOf(Player player) => player.Get<GuildMembership>().GuildId;

    void Tell(Player player, string what)
    {
        var row = RowOf(player, what);
        foreach (var member in player.Realm.Shared<GuildRoster>(GuildOf(player)!.Value).Players) player.Realm.GetPlayer(member).Push(what, row);
    }

    Hashtable RowOf(Player player, string what)
    {
        var person = Person.Of(player);
        var time = open.GetValueOrDefault(player.Id, player.Now).ToUnixTimeSeconds();
        return new()
        {
            ["type"] = (int)UnionChatType.Fight,
            ["method"] = what,
            ["userid"] = person.Id,
            ["user_id"] = person.Id,
            ["name"] = person.Name,
            ["head"] = person.Head,
            ["headbox"] = person.Frame,
            ["title"] = person.Title,
            ["position"] = GuildCalls.Member,
            ["created_at"] = time,
            ["time"] = time,
        };
    }
}
