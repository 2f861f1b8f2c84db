namespace Keepfall.LocalServer;

/// <summary>What a player defends his castle with in a war between guilds, as it was when the war began.</summary>
/// <param name="Skills">The levels of the deck's skills.</param>
sealed record Guard(Person Person, int Hero, int Skin, int Grade, int[] Deck, Dictionary<int, int> Skills, CastleLayout Castle, int CastleLevel)
{
    public static Guard Of(Player player)
    {
        var (heroes, castles, deck, levels) = (player.Get<Heroes>(), player.Get<Castles>(), player.Get<Decks>().Played, player.Get<Skills>().Levels);
        return new(Person.Of(player), heroes.Played, heroes.WornSkins[heroes.Played], heroes.Grade, deck,
            deck.Where(levels.ContainsKey).Distinct().ToDictionary(static skill => skill, skill => levels[skill]), castles.Played, castles.Level);
    }
}
