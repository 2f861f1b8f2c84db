namespace Keepfall.LocalServer;

/// <summary>The cards that a player can get fragments of: those that the best points have reached, and the own skills of owned heroes.</summary>
public sealed class CardPool(Player player)
{
    readonly Heroes heroes = player.Get<Heroes>();
    readonly int points = player.Get<Standing>().BestPoints;

    /// <summary>
    /// The card of one stack, which has the quality that the player was promised: while the pool lacks it, it is one of those that will join first.
    /// Half the time it is a favourite, if there is any.
    /// </summary>
    /// <param name="hero">Whose own skill it is, if need be one of another quality; 0 for any card.</param>
    public Card Pick(CardKind kind, int quality, int hero = 0)
    {
        var choice = Card.All(kind).Where(card => !card.FromLevelsOnly && (card.Hero == 0 || card.Hero == hero || heroes.Owns(card.Hero)))
            .GroupBy(Distance).MinBy(same => same.Key)!.ToList();
        if (player.Chance.Next(2) == 0 && choice.FindAll(IsFavourite) is { Count: > 0 } favourites) choice = favourites;
        return choice[player.Chance.Next(choice.Count)];

        // From the promise. Another hero's card is the farthest, then one of another quality, then one that the points haven't reached.
        (bool, int, int) Distance(Card card) =>
            (hero != 0 && card.Hero != hero, Math.Abs(card.Quality - Math.Max(1, quality)), card.Hero == 0 ? Math.Max(0, card.Points - points) : 0);
    }

    /// <summary>Skills of the played deck, and parts that are still locked.</summary>
    bool IsFavourite(Card card) => card.Kind == CardKind.Skill ? player.Get<Decks>().Played.Contains(card.Id) : !player.Get<Castles>().HasPart(card.Id);
}
