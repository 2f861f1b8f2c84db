/*
 * Shows entries in a parade and reads from each report which units and scripts appeared and what
 * they did. One test sends all entries through the same Parade, the other pins the full report of
 * three.
 */
using Keepfall.Game;

namespace Keepfall.Content.Tests;

public sealed class ParadeTests : FightTest
{
    [Fact]
    public void Every_hero_skill_and_part_appears_without_an_error()
    {
        // PENDING(unit scripts): 10017 is nothing but its script.
        const int EmptySlot = 10000, Hurl = 10017;
        // It needs own shots in flight, and there are none at the time of this cast.
        const int Wings = 80030;
        var parade = new Parade();
        var reports = ParadeEntry.All().ConvertAll(entry => parade.Show(new(entry) { Aim = ParadeAct.AtHero, CastTime = 1.4f, Seconds = 6 }));
        Assert.Empty(Errors);
        // An entry fails only if it left no unit, no script and no deed; the three named above are
        // excused.
        Assert.Empty(from report in reports
                     where report is { Units.Count: 0, Scripts.Count: 0, Did.Count: 0, Act.Entry.Id: not (EmptySlot or Hurl or Wings) }
                     select report.Act.Entry);
    }

    /// <summary>
    /// The amounts of harm are left open, so balancing the tables doesn't break these cases.
    /// </summary>
    [Theory]
    [InlineData("10000", "", "^$")]
    [InlineData("10203", "JS_10203", @"^harm enemy hero \+\d+$")]
    [InlineData("7001", "YP_07001", @"^(harm own \w+ -\d+\|?)+$")]
    public void Only_what_the_entry_itself_did_is_reported(string id, string units, string did)
    {
        var report = new Parade().Show(new(ParadeEntry.Named(id)[0]));
        Assert.Equal(units, string.Join(' ', report.Units));
        Assert.Matches(did, string.Join('|', report.Did));
    }
}
