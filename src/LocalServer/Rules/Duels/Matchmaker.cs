namespace Keepfall.LocalServer;

/// <summary>Pairs those who search with each other, or with a resident when nobody comes.</summary>
sealed class Matchmaker
{
    const int NearestResidents = 8;

    /// <summary>Seconds until a resident steps in, alone and with other people online.</summary>
    const int WaitAlone = 3, WaitInCompany = 10;

    /// <summary>Seconds without a poll after which a search counts as abandoned.</summary>
    const double Stale = 3;

    readonly Dictionary<int, (DuelSearch For, double Since, double Polled)> searches = [];

    public static int ExpectedWait(Realm realm) => realm.OnlineCount > 1 ? WaitInCompany : WaitAlone;

    public void Begin(int playerId, DuelSearch search, double now) => searches[playerId] = (search, now, now);

    public void Cancel(int playerId) => searches.Remove(playerId);

    public bool IsSearching(int playerId, double now) => searches.TryGetValue(playerId, out var search) && now - search.Polled <= Stale;

    /// <summary>The two sides and their duel, once the player has an opponent.</summary>
    public (Contender Left, Contender Right, RoomKind Kind)? Poll(Player player, double now)
    {
        Refuse.Unless(searches.TryGetValue(player.Id, out var search), "没有在匹配");
        searches[player.Id] = search with { Polled = now };
        var duels = player.Realm.Server.Duels;
        var person = (
            from other in searches
            where other.Key != player.Id && IsSearching(other.Key, now) && !duels.IsEngaged(other.Key) && !duels.NoShows.Part(player.Id, other.Key)
            orderby other.Value.Since
            select (Player: player.Realm.GetPlayer(other.Key), other.Value.For))
                .FirstOrDefault(other => other.Player.IsOnline && search.For.Suits(player, other.Player, other.For));
        if (person.Player is not null) return (person.For.Bring(person.Player), search.For.Bring(player), search.For.Begin(player, person.Player, person.For));
        if (now - search.Since < ExpectedWait(player.Realm)) return null;

        var (history, points) = (player.Get<DuelHistory>(), player.Get<Standing>().Points);
        var choice = search.For.Residents(player).OrderBy(resident => Math.Abs(resident.PointsOn(player.Today) - points)).Take(NearestResidents)
            .Where(resident => !history.Opponents.Contains(resident.Id)).ToArray();
        var chosen = choice[player.Chance.Next(choice.Length)];
        history.Meet(chosen);
        return (search.For.Bring(player), search.For.Bring(chosen, player), search.For.Begin(player, null, null));
    }
}
