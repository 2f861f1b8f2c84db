/*
 * Checks that a BeginnerMission shows its count for a positive goal only, and when it reports that
 * it is completed.
 */
using Keepfall.Game;

namespace Keepfall.Screens.Tests;

public sealed class BeginnerMissionTests
{
    /// <summary>
    /// A goal of 0 is done from the start. A goal of -1 has no count either, but is done only after
    /// progress is reported.
    /// </summary>
    [Theory]
    [InlineData(3, "跳起来   0/3", "跳起来   2/3", false)]
    [InlineData(2, "跳起来   0/2", "跳起来   2/2", true)]
    [InlineData(0, "跳起来", "跳起来", true)]
    [InlineData(-1, "跳起来", "跳起来", true)]
    public void A_mission_counts_unless_it_needs_no_count(int needed, string atFirst, string afterTwo, bool isDone)
    {
        var label = new Text();
        var mission = new BeginnerMission([label], ["跳起来"], [needed]);
        mission.RefreshUI();
        Assert.Contains($">{atFirst}<", label.Text, StringComparison.Ordinal);
        Assert.Equal(needed == 0, mission.IsAllCompleted);

        mission.RefreshByIndex(0, 2);
        Assert.Contains($">{afterTwo}<", label.Text, StringComparison.Ordinal);
        Assert.Equal(isDone, mission.IsAllCompleted);
    }
}
