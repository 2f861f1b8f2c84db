using System.Globalization;

namespace Keepfall.LocalServer;

/// <summary>Finds guilds for a player who looks for one.</summary>
readonly struct GuildSearch(Player player)
{
    const int Suggested = 20, Found = 50, Newest = 100;

    static readonly Limit searches = new(30, TimeSpan.FromMinutes(1));

    /// <summary>Those that the player can join or ask, players' before residents' and the nearest in points first; then the others.</summary>
    public IEnumerable<Guild> Suggest()
    {
        var (realm, points) = (player.Realm, player.Get<Standing>().Points);
        return realm.Database.Rows("SELECT id FROM guilds ORDER BY id DESC LIMIT $1", static row => row.GetInt32(0), Newest)
            .Concat(ResidentGuild.All.Select(static guild => guild.Id)).Select(id => Guild.Find(realm, id)).OfType<Guild>()
            .OrderByDescending(IsOpen).ThenBy(static guild => guild.IsOfResidents).ThenBy(guild => Math.Abs(guild.AveragePoints - points)).Take(Suggested);
    }

    public IEnumerable<Guild> Reachable() => Suggest().Where(IsOpen);

    /// <param name="text">A guild's number, or part of its name.</param>
    public IEnumerable<Guild> Find(string text)
    {
        player.Limit(searches);
        text = text.Trim();
        var realm = player.Realm;
        if (text.Length == 0) return [];
        List<int> ids =
            realm.Database.Rows("SELECT id FROM guilds WHERE instr(lower(name), lower($1)) ORDER BY id LIMIT $2", static row => row.GetInt32(0), text, Found);
        ids.AddRange(ResidentGuild.All.Where(guild => guild.Name.Contains(text, StringComparison.Ordinal)).Select(static guild => guild.Id));
        if (int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number)) ids.Insert(0, number);
        return ids.Distinct().Select(id => Guild.Find(realm, id)).OfType<Guild>().Take(Found);
    }

    static bool IsOpen(Guild guild) => guild.HasRoom && guild.Admission != Admission.Closed;
}
