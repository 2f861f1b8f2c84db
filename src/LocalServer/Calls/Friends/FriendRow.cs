/*
 * Builds the table that describes one person to a viewer, for single results and for whole lists.
 * Some values depend on the viewer, such as hasApplyed, so a row made for one player does not fit
 * another.
 */
namespace Keepfall.LocalServer;

/// <summary>The row of every list of friends.</summary>
static class FriendRow
{
    /// <param name="message">What the person wrote when he asked to become a friend.</param>
    public static Hashtable Of(Player viewer, Person person, string message = "")
    {
        // Residents have no Player behind them, so other stays null: lastlogout becomes the
        // viewer's present time, and fight and apply become 1, because null != false is true.
        var other = person.IsResident ? null : viewer.Realm.GetPlayer(person.Id);
        return new()
        {
            ["id"] = person.Id,
            ["name"] = person.Name,
            ["head"] = person.Head,
            ["headbox"] = person.Frame,
            ["title"] = person.Title,
            ["weiwang"] = person.Points,
            ["guild_name"] = Guild.OfPerson(viewer.Realm, person.Id)?.Name ?? "",
            ["is_online"] = person.Presence,
            ["status"] = person.Presence,
            ["lastlogout"] = viewer.Realm.ReadingOf(other?.Get<Visits>().LastSeen ?? viewer.Now),
            ["fight"] = other?.Get<Profile>().TakesFights != false ? 1 : 0,
            ["apply"] = other?.Get<Profile>().TakesRequests != false ? 1 : 0,
            ["hasApplyed"] = viewer.Get<Friends>().Asked.Contains(person.Id) ? 1 : 0,
            ["apply_msg"] = message,
        };
    }

    /// <summary>
    /// Find gives null for an unknown id and OfType removes it, so the result can be shorter than
    /// ids.
    /// </summary>
    public static IEnumerable<Hashtable> Of(Player viewer, IEnumerable<int> ids) =>
        ids.Select(id => Person.Find(viewer.Realm, id)).OfType<Person>().Select(person => Of(viewer, person));
}
