namespace Keepfall.Play.Tests;

/// <summary>One interruption of each skill. "./play parade skill --interrupt 16" has every mishap from both sides.</summary>
public sealed class InterruptionTests
{
    [Theory]
    [InlineData("10000-19999", 9)]
    [InlineData("20000-30099", 1)]
    [InlineData("30100-49999", 3)]
    [InlineData("50000-99999", 8)]
    public async Task An_interrupted_skill_leaves_nothing_behind(string skills, int interruption)
    {
        var (code, output) = await GameProcess.Run("", "parade", skills, "--interrupt", "1", "--first", $"{interruption}");
        Assert.True(code == 0, string.Join('\n', output.Split('\n').Where(static line => !line.Contains("\"faults\":[]"))));
    }
}
