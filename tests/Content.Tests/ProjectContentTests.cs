using Keepfall.ContentBuilder;

namespace Keepfall.Content.Tests;

public class ProjectContentTests
{
    [Fact]
    public void All_content_builds_without_mistakes() =>
        Assert.Empty(ContentBuild.Run(ProjectContent.Sources, ProjectContent.Bundles, _ => { }));
}
