/*
 * Shows one parade entry per row and compares the report's units, joined by spaces, with an exact
 * text and its deeds, joined by bars, with a pattern.
 */
using Keepfall.Game;

namespace Keepfall.Skills.Tests;

public sealed class ParadeTests : FightTest
{
    [Theory]
    [InlineData("10000", "", "^$")]
    [InlineData("10203", "JS_10203", @"^harm enemy hero \+\d+$")]
    [InlineData("7001", "YP_07001", @"^(harm own \w+ -\d+\|)+position intruder y \+0\.65$")]
    public void Only_what_the_entry_itself_did_is_reported(string id, string units, string did)
    {
        var report = new Parade().Show(new(ParadeEntry.Named(id)[0]));
        Assert.Equal(units, string.Join(' ', report.Units));
        Assert.Matches(did, string.Join('|', report.Did));
    }
}
