/*
 * Gathers the words of the play scripts and test sources, and fails with the names of those
 * templates under content that none of the words names.
 */
using System.Text.RegularExpressions;

namespace Keepfall.Game.Tests;

public sealed partial class ScreenCoverageTests
{
    /// <summary>A play that waits for a screen fails when it doesn't open, so it is enough that a line names it.</summary>
    [Fact]
    public void Every_screen_and_dialog_is_opened_by_a_play_or_a_test()
    {
        var lines = ProjectFiles.In("tests/plays", "*.play").SelectMany(File.ReadLines).Where(static line => !OpensNothing().IsMatch(line));
        var text = string.Join('\n', [.. lines, .. ProjectFiles.In("tests", "*.cs").Select(File.ReadAllText)]);
        // A word counts as itself and as the template that DialogOpener finds for it. OfType drops
        // the nulls of words that have none.
        var named = Word().Matches(text).SelectMany(static word => new[] { word.Value, DialogOpener.Of(word.Value).Template }).OfType<string>();
        var screens = ProjectFiles.In("content/dialog/dialog", "*.xml").Concat(ProjectFiles.In("content/ui/zwidget", "*.xml"))
            .Select(static file => Path.GetFileNameWithoutExtension(file));
        Assert.Empty(screens.Except(named, StringComparer.OrdinalIgnoreCase));
    }

    /// <summary>
    /// Matches lines that start with # or with "absent ", also after a word and a colon. These name
    /// a screen without opening it.
    /// </summary>
    [GeneratedRegex(@"^#|^(\w+: )?absent ")]
    private static partial Regex OpensNothing();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();
}
