namespace Keepfall.LocalServer;

/// <summary>The cards that a player can get fragments of: those that the best points have reached, and the own skills of owned heroes.</summary>
public sealed class CardPool(Player player)
{
    public IEnumerable<Card> Cards(CardKind kind)
    {
        var heroes = player.Get<Heroes>();
        var points = player.Get<Standing>().BestPoints;
        return Card.All(kind).Where(card => !card.FromLevelsOnly && (card.Hero == 0 ? card.Points <= points : heroes.Owns(card.Hero)));
    }

    /// <summary>The card of one stack: of that quality, or the next lower one in the pool. Half the time it is a favourite, if there is any.</summary>
    /// <param name="hero">Whose own skills it must be one of; 0 for any card.</param>
    public Card Pick(CardKind kind, int quality, int hero = 0)
    {
        var cards = hero == 0 ? Cards(kind) : Card.OwnSkillsOf(hero);
        var choice = cards.Where(card => card.Quality <= Math.Max(1, quality)).GroupBy(card => card.Quality).MaxBy(same => same.Key)!.ToList();
        if (player.Chance.Next(2) == 0 && choice.FindAll(IsFavourite) is { Count: > 0 } favourites) choice = favourites;
        return choice[player.Chance.Next(choice.Count)];
    }

    /// <summary>Skills of the played deck, and parts that are still locked.</summary>
    bool IsFavourite(Card card) => card.Kind == CardKind.Skill ? player.Get<Decks>().Played.Contains(card.Id) : !player.Get<Castles>().HasPart(card.Id);
}
