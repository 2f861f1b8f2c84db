/*
 * Has the duel command play whole online matches over a line with losses, delays and cuts, and
 * judges them by the exit code and the JSON report on the first line of output. Play adds the same
 * seed, levels and sides to each run, so the tests differ only in their options. The last test
 * alters a match on purpose, to show that a disagreement doesn't pass unseen.
 */
using System.Text.Json;

namespace Keepfall.Play.Tests;

public sealed class OnlineDuelTests
{
    static readonly string[] sides = ["--left", "100012:60034,80020,30051,40014", "--right", "100007:20055,30065,20010,40014"];

    [Fact]
    public async Task On_a_bad_line_both_players_a_watcher_and_the_replay_agree_though_one_player_is_restarted()
    {
        var (code, duel, output) = await Play("--loss", "10", "--delay", "150", "--cuts", "2", "--restart", "--watch", "--replay");
        Assert.True(code == 0, output);
        // The report has true here when all agree, and otherwise a list of differences, whose
        // first entry the tamper test reads.
        Assert.Equal(JsonValueKind.True, duel.GetProperty("agree").ValueKind);
    }

    [Fact]
    public async Task On_a_bad_line_both_players_count_the_same_goals()
    {
        var (code, duel, output) = await Play("--type", "deadball", "--loss", "10", "--delay", "150", "--cuts", "2");
        Assert.True(code == 0, output);
        // Without a goal the two counts would agree and prove nothing.
        Assert.NotEqual("0:0", duel.GetProperty("goals").GetString());
    }

    [Fact]
    public async Task On_a_bad_line_two_raiders_agree_on_what_the_beast_has_lost_though_one_is_restarted()
    {
        var (code, raid, output) = await Play("--type", "boss", "--loss", "10", "--delay", "150", "--restart");
        Assert.True(code == 0, output);
        Assert.InRange(int.Parse(raid.GetProperty("beast").GetString()!), 10_000, 60_000);
    }

    [Fact]
    public async Task A_difference_made_on_purpose_is_found()
    {
        var (code, duel, _) = await Play("--tamper", "--speed", "30");
        Assert.Equal(1, code);
        Assert.StartsWith("left parts: YP_", duel.GetProperty("agree")[0].GetString());
    }

    static async Task<(int Code, JsonElement Duel, string Output)> Play(params string[] options)
    {
        var (code, output) = await GameProcess.Run("", ["duel", "--online", "--seed", "2", "--levels", "6,3", .. sides, .. options]);
        Assert.True(output.StartsWith('{'), output);
        return (code, JsonSerializer.Deserialize<JsonElement>(output.Split('\n')[0]), output);
    }
}
