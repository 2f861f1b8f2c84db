/*
 * Reads and changes a player's skill decks for each hero, with the tournament deck kept apart from
 * the numbered sets.
 */
namespace Keepfall.LocalServer;

static class DeckCalls
{
    /// <summary>
    /// Union lists a hero once even if he is both owned and lent. The sets go out under the keys
    /// "1", "2" and so on.
    /// </summary>
    [Call]
    static object GetAllFormation(Player player) => player.Get<Heroes>().WornSkins.Keys.Union(TournamentDay.At(player.Now).LentHeroes).Select(hero =>
    {
        var decks = player.Get<Decks>().OfAny(hero);
        var sets = new Hashtable { ["current_use_skill_formation"] = decks.InUse.ToString() };
        foreach (var (index, deck) in decks.Sets.Index()) sets[(index + 1).ToString()] = deck.Join(',');
        return new { roleid = hero, skills = sets, skills2 = player.Get<Decks>().ForTournament(hero).Join(',') };
    }).ToList();

    [Call]
    static void ChangeFormationId(Player player, int hero, int set) => player.Get<Decks>().Use(hero, set);

    [Call]
    static void UpdateFormation(Player player, int set, string skills, int hero, int forTournament)
    {
        // The set number plays no part for the tournament.
        if (forTournament == 1) player.Get<Decks>().SaveForTournament(hero, IdList.Parse(skills));
        else player.Get<Decks>().Save(hero, set, IdList.Parse(skills));
    }
}
