/*
 * Runs the game's command line through GameProcess and checks what it prints and the code it ends
 * with. The first two tests go through failing commands and script steps, and the last one plays a
 * whole duel and reads its result as JSON.
 */
using System.Text.Json;

namespace Keepfall.Play.Tests;

/// <summary>What the commands say and how they end.</summary>
public sealed class CommandTests
{
    /// <summary>
    /// Code 1 stands for commands and scripts that fail, 2 for parade and duel when they are given
    /// something unknown; these two then name things that do exist.
    /// </summary>
    [Theory]
    [InlineData("--help", 0, "script")]
    [InlineData("--size 12", 1, "12 is no size")]
    [InlineData("nowhere --shot unused.png", 1, "ui/scenes/nowhere")]
    [InlineData("studio kit --click nothing --shot unused.png", 1, "there is no nothing")]
    [InlineData("script missing.play", 1, "there is no script")]
    [InlineData("parade 12345", 2, "7007 火炮")]
    [InlineData("duel --left 100005:20010,5", 2, "20012 爆裂箭")]
    [InlineData("duel --right nobody", 2, "100009 焰萝")]
    public async Task A_command_says_why_it_fails_and_ends_with_a_code(string line, int code, string says)
    {
        // Split at spaces, so no argument in these cases can hold one.
        var result = await GameProcess.Run("", line.Split(' '));
        Assert.Contains(says, result.Output);
        Assert.Equal(code, result.Code);
    }

    /// <summary>Lines are parted by |.</summary>
    [Theory]
    [InlineData("home|click rankBut[2]", "input:2: click rankBut[2]: rankBut[2] is not on the screen")]
    [InlineData("home|key Escape|wait ZExitDialog|click rankBut", "rankBut can't be reached: a press there goes to")]
    [InlineData("home|absent MainWidget 0", "it is on the screen")]
    [InlineData("# a comment||restart|expect \"nothing like it\"", "input:4: expect")]
    [InlineData("jump", "there is no such step")]
    [InlineData("drag a", "write: drag TARGET")]
    [InlineData("skip soon", "soon is no time")]
    public async Task A_failed_step_says_where_and_why_and_ends_the_script(string script, string says)
    {
        // The script goes in as input, named by "-". The added shot must not run, or its path
        // would show up in the output. Comments and empty lines count as lines, so the expect
        // after "# a comment||restart" is reported as input:4.
        var result = await GameProcess.Run(script.Replace('|', '\n') + "\nshot /never/reached", "script", "-");
        Assert.Contains(says, result.Output);
        Assert.DoesNotContain("never", result.Output);
        Assert.Equal(1, result.Code);
    }

    [Fact]
    public async Task The_command_plays_a_duel_to_its_end()
    {
        // The seed is fixed so that the duel can be repeated.
        string[] line = ["duel", "--seed", "2", "--left", "100005:20010,80021", "--levels", "6,1"];
        var (code, output) = await GameProcess.Run("", line);
        // The output is the message, so a failed run shows what the command said.
        Assert.True(code == 0, output);
        // The result is the one line that starts with a brace; Single fails if there is none or
        // more than one.
        var fight = JsonDocument.Parse(output.Split('\n').Single(static text => text.StartsWith('{'))).RootElement;
        Assert.Equal([20010, 80021], fight.GetProperty("leftSkills").Deserialize<int[]>()!);
        Assert.True(fight.GetProperty("casts").GetProperty("10205").GetInt32() > 0);
        Assert.True(fight.GetProperty("harm").GetProperty("10205").GetSingle() > 0);
    }
}
