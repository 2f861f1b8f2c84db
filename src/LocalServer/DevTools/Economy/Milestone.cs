/*
 * Describes a player's progress in two ways: a list of named goals, each with a test, and one
 * number that grows with what he has unlocked. Both are worked out anew from the player's present
 * state, and nothing here remembers when a goal was reached; that is left to the caller.
 */
namespace Keepfall.LocalServer;

/// <summary>Something that a player reaches some day.</summary>
public sealed record Milestone(string Name, Func<Player, bool> IsReached)
{
    const int TopSkills = 8, TopLevel = 20;

    /// <summary>
    /// The tests stand alone and may be met in another order than the list's. The shares run from 0
    /// to 1, and endless levels don't count for the castle challenge.
    /// </summary>
    public static readonly Milestone[] All =
    [
        new("2 heroes", static me => HeroesOf(me) >= 2),
        new("12 heroes", static me => HeroesOf(me) >= 12),
        new("grade 10", static me => me.Get<Heroes>().Grade >= 10),
        new("grade 20", static me => me.Get<Heroes>().Grade >= 20),
        new("castle level 10", static me => me.Get<Castles>().Level >= 10),
        new("castle level 20", static me => me.Get<Castles>().Level >= 20),
        new("half of all cards", static me => CardsOf(me) >= .5),
        new("nine tenths of all cards", static me => CardsOf(me) >= .9),
        new("eight skills at level 20", static me => me.Get<Skills>().Levels.Values.Count(static level => level >= TopLevel) >= TopSkills),
        new("map 3 explored", static me => MapsOf(me) >= 3),
        new("map 9 explored", static me => MapsOf(me) >= 9),
        new("expedition: half its castles", static me => CastlesOf(me) >= .5),
        new("expedition: all castles", static me => CastlesOf(me) >= 1),
        new("castle challenge: all levels",
            static me => CastleLevel.All.All(level => level.IsEndless || me.Get<CastleChallenge>().Stars.ContainsKey(level.Id))),
    ];

    /// <summary>All that the player has unlocked, raised or reached for the first time.</summary>
    public static int NewThings(Player me) =>
        HeroesOf(me) + me.Get<Heroes>().Grade + me.Get<Castles>().Level + me.Get<Skills>().Levels.Count + me.Get<Castles>().PartSkins.Count
        + me.Get<Buildings>().All.Values.Sum(static building => building.Level)
        + Tables.Get("system_unlock").Count(system => system.Get<bool>("animation") && SystemUnlocks.IsOpen(system.Id, me))
        + me.Get<Exploration>().Levels.Values.Sum(static level => level.Waystones.Count)
        + me.Get<CastleChallenge>().Stars.Count + me.Get<HeroChallenge>().Passed.Count;

    /// <summary>
    /// WornSkins has one entry for each hero, with the hero's id as its key, so its size is their
    /// number.
    /// </summary>
    static int HeroesOf(Player me) => me.Get<Heroes>().WornSkins.Count;

    /// <summary>The share of the skills and parts that fragments unlock. Heroes' own skills come by themselves.</summary>
    static double CardsOf(Player me)
    {
        // Cards with a Hero other than 0 are left out of both counts. With 30 of 40 cards owned
        // the share is .75; the cast keeps the division from rounding down to 0.
        var cards = Enum.GetValues<CardKind>().SelectMany(Card.All).Where(static card => card.Hero == 0).ToList();
        return (double)cards.Count(card => card.Kind == CardKind.Skill ? me.Get<Skills>().Has(card.Id) : me.Get<Castles>().HasPart(card.Id)) / cards.Count;
    }

    /// <summary>The share of the expedition's castles that he holds.</summary>
    static double CastlesOf(Player me)
    {
        // Main castles are left out of both counts, so the share is exactly 1 once each of the
        // others has been taken.
        var castles = Tables.Continent.Things.Where(static thing => thing is { latticeMapType: LatticeMapType.Castle, isMain: false }).ToList();
        return (double)castles.Count(castle => me.Get<Expedition>().TakenAt(castle) > 0) / castles.Count;
    }

    /// <summary>
    /// Counts finished entries, whichever they are: "map 3 explored" asks for three of them, not
    /// for a certain one.
    /// </summary>
    static int MapsOf(Player me) => me.Get<Exploration>().Levels.Count(static level => level.Value.IsFinished(Tables.Maps[level.Key]));
}
