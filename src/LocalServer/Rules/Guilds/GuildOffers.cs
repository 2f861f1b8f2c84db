namespace Keepfall.LocalServer;

/// <summary>
/// Members of a guild who want a friendly duel with any other. An offer lives in memory and stands until somebody takes it up, or its player
/// withdraws it, leaves or enters another fight. Use it inside a transaction.
/// </summary>
sealed class GuildOffers(DuelHall hall)
{
    static readonly Limit offers = new(10, TimeSpan.FromMinutes(1));

    /// <summary>The player and when he made his offer.</summary>
    readonly Dictionary<int, DateTimeOffset> open = [];

    public bool IsEmpty => open.Count == 0;

    /// <summary>Or takes up the offer of another who waits.</summary>
    public void Make(Player player)
    {
        var guild = Guild.Of(player);
        Refuse.If(hall.IsBusy(player.Id), Invitations.Unavailable);
        player.Limit(offers);
        if (open.Keys.FirstOrDefault(id => IsFor(player, guild, id)) is not 0 and var waiting) Accept(player, waiting);
        else if (open.TryAdd(player.Id, player.Now)) guild.Tell("CreatFightMes", RowOf(guild, player, "CreatFightMes"));
    }

    /// <summary>Does nothing when the offer is gone.</summary>
    public void Withdraw(Player player)
    {
        if (open.Remove(player.Id) && player.Get<GuildMembership>().Guild is { } guild) guild.Tell("CancelFightMes", RowOf(guild, player, "CancelFightMes"));
    }

    /// <summary>Opens the room, if the offer still stands and both are free.</summary>
    public void Accept(Player player, int from)
    {
        var guild = Guild.Of(player);
        if (Resident.Find(from) is { } resident)
        {
            Refuse.Unless(guild.Sparring == resident, Invitations.Unavailable);
            hall.Invitations.Begin(player.Realm, new GuildDuel(guild.Id, from, player.Id), Contender.Of(player), Contender.Of(resident, player));
            Withdraw(player);
            return;
        }
        Refuse.Unless(from != player.Id && open.ContainsKey(from) && guild.Find(from) is not null, Invitations.Unavailable);
        Refuse.If(Friends.Blocks(player.Realm, from, player.Id), Invitations.Unavailable);
        var sender = player.Realm.GetPlayer(from);
        hall.Invitations.Begin(player.Realm, new GuildDuel(guild.Id, from, player.Id), Contender.Of(sender), Contender.Of(player));
        Withdraw(sender);
        Withdraw(player);
    }

    /// <summary>The open offers in a player's guild, for its chat.</summary>
    public IEnumerable<Hashtable> SeenBy(Player member)
    {
        var guild = Guild.Of(member);
        if (guild.Sparring is { } resident)
            yield return GuildRows.OfOffer(guild, Person.Of(resident, member.Today), "CreatFightMes", member.Now);
        foreach (var id in open.Keys.Where(id => guild.Find(id) is not null)) yield return RowOf(guild, member.Realm.GetPlayer(id), "CreatFightMes");
    }

    /// <summary>Ends the offers whose player has gone.</summary>
    public void Tick(Realm realm)
    {
        foreach (var player in open.Keys.Select(realm.GetPlayer).Where(player => !player.IsOnline || hall.IsEngaged(player.Id)).ToArray()) Withdraw(player);
    }

    /// <summary>Whether one who waits can fight with this player now.</summary>
    bool IsFor(Player player, Guild guild, int waiting)
    {
        var realm = player.Realm;
        return waiting != player.Id && guild.Find(waiting) is not null && realm.GetPlayer(waiting).IsOnline && !hall.IsEngaged(waiting)
            && !Friends.Blocks(realm, waiting, player.Id) && !Friends.Blocks(realm, player.Id, waiting);
    }

    Hashtable RowOf(Guild guild, Player player, string what) =>
        GuildRows.OfOffer(guild, Person.Of(player), what, open.GetValueOrDefault(player.Id, player.Now));
}
