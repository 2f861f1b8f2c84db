/*
 * Builds pairs of random castles from seeds, starts a fight with them and compares the layout each
 * castle reports after one second with the one it was built from, so parts that fall or shift are
 * noticed.
 */
using Keepfall.Game;
using Keepfall.Game.Tests;

namespace Keepfall.Fights.Tests;

public sealed class EditedCastleTests : FightTest
{
    /// <summary>KEEPFALL_CASTLES=1000 asks for a long run.</summary>
    static readonly int count = int.TryParse(Environment.GetEnvironmentVariable("KEEPFALL_CASTLES"), out var asked) ? asked : 16;

    [Fact]
    public void Castles_made_by_random_edits_stand_in_a_fight_as_they_were_built()
    {
        const int Level = 10;
        var rules = CastleTables.RulesAt(Level);
        // Each fight uses two seeds, so a count of 16 gives eight fights.
        for (var seed = 0; seed < count; seed += 2)
        {
            var (left, right) = (RandomCastle.Build(rules, seed), RandomCastle.Build(rules, seed + 1));
            Start(new(Castle: left.Text, Level: Level), new(Castle: right.Text, Level: Level));
            Play(1);
            Assert.Equal(Places(left.Text), Places(LeftCastle.GetCurrentCastleJson()));
            Assert.Equal(Places(right.Text), Places(RightCastle.GetCurrentCastleJson()));
        }
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Sorting makes the comparison independent of the order in which parts are listed.
    /// </summary>
    static IEnumerable<(int Id, int X, int Y)> Places(string layout) =>
        PlacedPart.ParseLayout(layout)!.Select(part => (part.Id, part.X, part.Y)).Order().ToArray();
}
