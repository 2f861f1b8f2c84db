/*
 * Checks the 200 residents, the server's own opponents, against the rules that hold for players.
 * The tests go through all of Resident.All and compare names, tiers, points, decks and castles
 * with the tables and with the classes that check a player's own choices. Nothing here changes a
 * resident; what is saved goes into the records of a player who is logged in for it.
 */
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class ResidentTests : ServerTest
{
    [Fact]
    public void Residents_span_the_ladder_under_names_that_players_could_have()
    {
        // Two residents with one name, or a single name that a player couldn't take, would make
        // this fewer than 200.
        Assert.Equal(200, Resident.All.DistinctBy(resident => resident.Name).Count(resident => PlayerText.IsName(resident.Name)));
        // Distinct keeps the order of first appearance, so the residents must climb through the
        // tiers in the order of the table and miss none.
        Assert.Equal(Tables.Get("duanweitb").Select(row => row.Id), Resident.All.Select(resident => resident.Tier).Distinct());
        Assert.Equal((0, 1, 1, 1), Seen(9001));
        Assert.Equal((4200, 20, 13, 14), Seen(9200));
        // The ids go from 9001 to 9200, so these are the neighbours on both sides, and a real
        // player.
        Assert.All([9000, 9201, LogIn().Id], id => Assert.Null(Resident.Find(id)));

        static (int, int, int, int) Seen(int id) => Resident.Find(id) is { } it ? (it.HomePoints, it.Grade, it.SkillLevel, it.CastleLevel) : default;
    }

    [Fact]
    public void Points_move_a_little_from_day_to_day_and_not_within_one()
    {
        var days = Enumerable.Range(0, 60).Select(new DateOnly(2027, 1, 1).AddDays).ToArray();
        Assert.All(Resident.All, resident =>
        {
            var points = days.Select(resident.PointsOn).ToArray();
            // The points are worked out a second time: the same day must give the same number, or
            // a resident would jump about within a day.
            Assert.Equal(points, days.Select(resident.PointsOn));
            // Points never fall below zero. Resident 9001, at home at 0, stays within 0 to 40, and
            // 9200 within 4160 to 4240.
            Assert.All(points, today => Assert.InRange(today, Math.Max(0, resident.HomePoints - 40), resident.HomePoints + 40));
            Assert.True(points.Distinct().Count() > 10);
        });
    }

    [Fact]
    public void A_player_could_save_every_residents_deck_and_castle()
    {
        Restart(veteran: true);
        LogIn().Edit(player => Assert.All(Resident.All, resident =>
        {
            player.Get<Decks>().Save(resident.Hero, 1, resident.DeckAt(resident.Grade));
            player.Get<Castles>().Save(1, inTournament: false, resident.Castle.Parts);
            Assert.Empty(Castles.RulesAt(resident.CastleLevel).Check(PlacedPart.ParseLayout(resident.Castle.Parts)!));
        }));
        // More castles than the table has rows shows that the residents don't merely live in
        // copies of its rows.
        Assert.True(Resident.All.DistinctBy(resident => resident.Castle).Count() > Tables.Get("npc_castle").Count);
    }

    [Fact]
    public void Decks_fill_the_open_slots_and_are_half_damage() => Assert.All(Resident.All, resident =>
    {
        // Slot 0 stands apart and is filled from tier 6 on, slot 1 holds a card of the resident's
        // hero, and the slots from 1 on are filled exactly when the grade opens them. A 0, or a
        // deck that ends earlier, means an empty slot.
        var deck = resident.DeckAt(resident.Grade);
        var cards = deck.Where(id => id != 0).Select(id => Card.Get(CardKind.Skill, id)).ToArray();
        Assert.Equal(resident.Hero, Card.Get(CardKind.Skill, deck[1]).Hero);
        Assert.All(Enumerable.Range(1, Decks.LastSlot), slot => Assert.Equal(Decks.IsOpen(slot, resident.Grade), deck.ElementAtOrDefault(slot) != 0));
        Assert.Equal(resident.Tier >= 6, deck[0] != 0);
        // Doubling avoids the rounding of a half: of seven cards four must be of strategy type 1,
        // as 2 * 3 is less than 7.
        Assert.True(2 * cards.Count(card => card.Row.Int("strategytype") == 1) >= cards.Length, string.Join(',', deck));
    });
}
