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

    /// <summary>
    /// The card of one stack, always of the quality that the player was promised: while the pool lacks it, one of those that will join first. Half the
    /// time it is a favourite, if there is any.
    /// </summary>
    /// <param name="hero">Whose own skills it must be one of; 0 for any card.</param>
    public Card Pick(CardKind kind, int quality, int hero = 0)
    {
        var choice = (hero == 0 ? Cards(kind) : Card.OwnSkillsOf(hero)).Where(IsPromised).ToList();
        if (choice.Count == 0) choice = [.. Card.All(kind).Where(IsPromised).Where(IsShared).GroupBy(card => card.Points).MinBy(step => step.Key)!];
        if (player.Chance.Next(2) == 0 && choice.FindAll(IsFavourite) is { Count: > 0 } favourites) choice = favourites;
        return choice[player.Chance.Next(choice.Count)];

        bool IsPromised(Card card) => card.Quality == Math.Max(1, quality);

        static bool IsShared(Card card) => card is { Hero: 0, FromLevelsOnly: false };
    }

    /// <summary>Skills of the played deck, and parts that are still locked.</summary>
    bool IsFavourite(Card card) => card.Kind == CardKind.Skill ? player.Get<Decks>().Played.Contains(card.Id) : !player.Get<Castles>().HasPart(card.Id);
}
