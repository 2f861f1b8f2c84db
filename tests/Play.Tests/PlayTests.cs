using Keepfall.ContentBuilder;

namespace Keepfall.Play.Tests;

/// <summary>Plays every file of tests/plays. A line "# options: --player veteran" in a file adds to its command line.</summary>
public sealed class PlayTests
{
    const string Folder = "tests/plays", OptionsMark = "# options:";

    /// <summary>The longest first: those of several players, who wait for each other, then those with most to do.</summary>
    public static TheoryData<string> Plays =>
    [
        .. new DirectoryInfo(Path.Combine(ProjectContent.Root, Folder)).GetFiles("*.play")
            .OrderByDescending(file => OptionsOf(file.FullName).Contains("--clients")).ThenByDescending(file => file.Length).Select(file => file.Name),
    ];

    [Theory]
    [MemberData(nameof(Plays))]
    public Task Headless(string play) => Play(play);

    [Fact]
    public Task The_launch_plays_in_the_real_window() => Play("launch.play", "--window");

    [Fact]
    public async Task A_script_in_the_window_ends_when_the_game_cannot_start()
    {
        var (code, output) = await GameProcess.Run("home", "script", "-", "--window", "--server", "127.0.0.1:1");
        Assert.True(code == 1 && output.Contains("无法加入服务器"), output);
    }

    static async Task Play(string play, params string[] options)
    {
        var file = $"{Folder}/{play}";
        var own = OptionsOf(Path.Combine(ProjectContent.Root, file));
        string[] seed = own.Contains("--seed") ? [] : ["--seed", "1"];
        var (code, output) = await GameProcess.Run("", ["script", file, .. seed, .. own, .. options]);
        Assert.True(code == 0, output);
    }

    static string[] OptionsOf(string file) => [.. File.ReadLines(file)
        .Where(line => line.StartsWith(OptionsMark, StringComparison.Ordinal))
        .SelectMany(line => line[OptionsMark.Length..].Split(' ', StringSplitOptions.RemoveEmptyEntries))];
}
