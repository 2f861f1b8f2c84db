namespace Keepfall.LocalServer;

/// <summary>Pairs those who search with each other, or with a resident when nobody comes.</summary>
sealed class Matchmaker
{
    const int PointsApart = 300, NearestResidents = 8;

    /// <summary>Seconds until a resident steps in, alone and with other people online.</summary>
    const int WaitAlone = 3, WaitInCompany = 10;

    /// <summary>Seconds without a poll after which a search counts as abandoned.</summary>
    const double Stale = 3;

    readonly Dictionary<int, (string Type, double Since, double Polled)> searches = [];

    public static int ExpectedWait(Realm realm) => realm.OnlineCount > 1 ? WaitInCompany : WaitAlone;

    public void Begin(int playerId, string type, double now) => searches[playerId] = (type, now, now);

    public void Cancel(int playerId) => searches.Remove(playerId);

    public bool IsSearching(int playerId, double now) => searches.TryGetValue(playerId, out var search) && now - search.Polled <= Stale;

    /// <summary>The two sides and the fight type, once the player has an opponent.</summary>
    public (Contender Left, Contender Right, string Type)? Poll(Player player, double now)
    {
        Refuse.Unless(searches.TryGetValue(player.Id, out var search), "没有在匹配");
        searches[player.Id] = search with { Polled = now };
        var points = player.Get<Standing>().Points;
        var person = (
            from other in searches
            where other.Key != player.Id && other.Value.Type == search.Type && IsSearching(other.Key, now)
            orderby other.Value.Since
            select player.Realm.GetPlayer(other.Key)).FirstOrDefault(other => other.IsOnline && Math.Abs(other.Get<Standing>().Points - points) <= PointsApart);
        if (person is not null) return (Contender.Of(person), Contender.Of(player), search.Type);
        if (now - search.Since < ExpectedWait(player.Realm)) return null;

        var history = player.Get<DuelHistory>();
        var choice = Resident.All.OrderBy(resident => Math.Abs(resident.PointsOn(player.Today) - points)).Take(NearestResidents)
            .Where(resident => !history.Opponents.Contains(resident.Id)).ToArray();
        var chosen = choice[player.Chance.Next(choice.Length)];
        history.Meet(chosen);
        return (Contender.Of(player), Contender.Of(chosen, player), search.Type);
    }
}
