/*
 * Holds the project's real content to its rules: it builds without errors, and no script, column
 * or asset lies unused.
 */
using Keepfall.ContentBuilder;

namespace Keepfall.Content.Tests;

public class ProjectContentTests
{
    [Fact]
    public void All_content_builds_without_mistakes() =>
        Assert.Empty(ContentBuild.Run(ProjectContent.Sources, ProjectContent.Bundles, _ => { }));

    [Fact]
    public void Every_unit_script_has_a_user() => Assert.Empty(UnusedScripts.Find(ProjectContent.Sources, ProjectContent.ProgramCode));

    [Fact]
    public void Every_column_of_a_unit_is_read() => Assert.Empty(UnreadColumns.Find(ProjectContent.Sources, ProjectContent.ProgramCode));

    [Fact]
    public void Every_asset_is_used()
    {
        ProjectContent.Open(_ => { });
        // Joined into one text and compared with "", so that a failure shows the names of the
        // unused assets.
        Assert.Equal("", string.Join('\n', UnusedAssets.Find(ProjectContent.Sources, ProjectContent.Code)));
    }
}
