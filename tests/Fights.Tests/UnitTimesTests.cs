/*
 * Checks that a unit counts as a ghost when one client kept it over 10 s longer than the other,
 * whichever client is asked first.
 */
using Keepfall.Duels;

namespace Keepfall.Fights.Tests;

public sealed class UnitTimesTests
{
    /// <summary>One client saw the fight from 0 to 100 s, the other from 20 to 100 s.</summary>
    [Theory]
    [InlineData(30, 50, 37, 57, false)]
    [InlineData(30, 50, 30, 61, true)]
    [InlineData(30, 41, 0, 0, true)]
    [InlineData(0, 29, 0, 0, false)]
    [InlineData(0, 50, 20, 50, false)]
    public void A_unit_that_one_client_kept_much_longer_is_a_ghost(float from, float to, float otherFrom, float otherTo, bool isGhost)
    {
        Dictionary<string, UnitTimes.Span> one = new() { ["wall"] = new(0, 100), ["soldier"] = new(from, to) };
        Dictionary<string, UnitTimes.Span> other = new() { ["wall"] = new(20, 100) };
        // An end of 0 means that the other client never had the soldier.
        if (otherTo > 0) other["soldier"] = new(otherFrom, otherTo);
        // Only time that both clients watched counts: a soldier from 0 to 29 s, unknown to the
        // other, was missed for 9 s, but one from 30 to 41 s for 11 s.
        Assert.Equal(isGhost, UnitTimes.Ghosts(one, other, 10).Any());
        Assert.Equal(isGhost, UnitTimes.Ghosts(other, one, 10).Any());
    }
}
