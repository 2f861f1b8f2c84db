/*
 * Runs the parade command on a range of entries with one interruption, whose number comes from the
 * test case, and expects exit code 0.
 */
namespace Keepfall.Play.Tests;

/// <summary>One interruption of each. "./play parade --interrupt 16" has every mishap from both sides.</summary>
public sealed class InterruptionTests
{
    [Theory]
    [InlineData("10000-19999", 9)]
    [InlineData("20000-30099", 1)]
    [InlineData("30100-49999", 3)]
    [InlineData("50000-99999", 8)]
    [InlineData("part", 5)]
    [InlineData("hero", 10)]
    public async Task An_interruption_leaves_nothing_behind(string entries, int interruption)
    {
        var (code, output) = await GameProcess.Run("", "parade", entries, "--interrupt", "1", "--first", $"{interruption}");
        // A failure shows just the lines that don't report an empty list of faults.
        Assert.True(code == 0, string.Join('\n', output.Split('\n').Where(static line => !line.Contains("\"faults\":[]"))));
    }
}
