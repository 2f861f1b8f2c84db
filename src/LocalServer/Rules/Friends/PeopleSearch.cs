/*
 * Turns a typed text into at most one person, and offers up to six ids as suggestions. Find is
 * limited to 30 searches a minute and takes "#" with an id, or a name. Suggest lets the database
 * pick and order candidates, then checks them against the players' records; residents fill the
 * places that are left.
 */
using System.Globalization;

namespace Keepfall.LocalServer;

/// <summary>Finds people and residents whom a player may want as friends.</summary>
readonly struct PeopleSearch(Player player)
{
    const int Suggestions = 6, Candidates = 50, DaysSeen = 14;

    static readonly Limit searches = new(30, TimeSpan.FromMinutes(1));

    /// <summary>Somebody else: people before residents, a whole name before its beginning.</summary>
    public Person? Find(string text)
    {
        player.Limit(searches);
        text = text.Trim();
        if (text.StartsWith('#'))
        {
            // Only digits pass, so "#-5" and "# 12" find nobody, like the player's own id.
            var isOther = int.TryParse(text.AsSpan(1), NumberStyles.None, CultureInfo.InvariantCulture, out var id) && id != player.Id;
            return isOther ? Person.Find(player.Realm, id) : null;
        }
        if (text.Length is 0 or > PlayerText.LongestName) return null;
        // Comparing with substr keeps a typed % or _ an ordinary character, as LIKE would not.
        // "name <> $1" is 0 for the whole name, which therefore sorts first.
        var found = player.Realm.Database.Value<int>(
            """
            SELECT id FROM players WHERE substr(name, 1, length($1)) = $1 AND account NOT LIKE $2 AND id <> $3
            ORDER BY name <> $1, id LIMIT 1
            """,
            text, Accounts.DeletedPrefix + "%", player.Id);
        if (found != 0) return Person.Find(player.Realm, found);
        var resident = Resident.All.FirstOrDefault(resident => resident.Name == text)
            ?? Resident.All.FirstOrDefault(resident => resident.Name.StartsWith(text, StringComparison.Ordinal));
        return resident is null ? null : Person.Of(resident, player.Today);
    }

    /// <summary>People who were here lately and take requests, the nearest in points first; then residents, beginning with those met in duels.</summary>
    public IEnumerable<int> Suggest()
    {
        var (realm, own, points) = (player.Realm, player.Get<Friends>(), player.Get<Standing>().Points);
        var (self, today, met) = (player.Id, player.Today, player.Get<DuelHistory>().Opponents);
        // LastSeen is compared as text, which works because yyyy-MM-dd sorts by date. More
        // candidates than suggestions are read, since the checks below drop some.
        var people = realm.Database.Rows(
            """
            SELECT visits.owner FROM records visits JOIN records standing ON standing.owner = visits.owner AND standing.kind = 'standing'
            WHERE visits.kind = 'visits' AND visits.owner <> $1 AND json_extract(visits.json, '$.LastSeen') >= $2
            ORDER BY abs(json_extract(standing.json, '$.Points') - $3) LIMIT $4
            """,
            static row => row.GetInt32(0), self, player.Now.AddDays(-DaysSeen).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture), points, Candidates);
        // IndexOf gives -1 for a resident not met, so these come after all opponents and are
        // sorted by distance in points.
        var residents = Resident.All.OrderByDescending(resident => met.IndexOf(resident.Id)).ThenBy(resident => Math.Abs(resident.PointsOn(today) - points));
        return people.Where(id => realm.FindPlayer(id) is { IsDeleted: false } other && other.Get<Profile>().TakesRequests && !Friends.Blocks(realm, id, self))
            .Concat(residents.Select(static resident => resident.Id))
            .Where(id => !own.All.Contains(id) && !own.Blocked.Contains(id)).Take(Suggestions);
    }
}
