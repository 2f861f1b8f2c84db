using Keepfall.ContentBuilder;

namespace Keepfall.Content.Tests;

public class ProjectContentTests
{
    [Fact]
    public void All_content_builds_without_mistakes() =>
        Assert.Empty(ContentBuild.Run(ProjectContent.Sources, ProjectContent.Bundles, _ => { }));

    [Fact]
    public void Every_unit_script_is_in_a_template_or_tree()
    {
        string[] exceptions =
        [
            "NFActionMount_DefaultRoleAI", // Code adds it to the heroes that the computer plays.
            "NFActionMount_Laster_Middleware", // For the monsters of the castle challenge, which isn't open yet; it has a test of its own.
        ];
        Assert.Equal(exceptions, UnusedScripts.Find(ProjectContent.Sources));
    }

    [Fact]
    public void Every_asset_is_used()
    {
        ProjectContent.Open(_ => { });
        Assert.Equal("", string.Join('\n', UnusedAssets.Find(ProjectContent.Sources, ProjectContent.Code)));
    }
}
