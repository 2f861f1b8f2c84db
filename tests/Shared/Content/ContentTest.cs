using Keepfall.ContentBuilder;

namespace Keepfall.Tests;

/// <summary>Base of tests with the game's own content, which is built once and stays open.</summary>
public abstract class ContentTest : WorldTest
{
    static bool built;

    protected ContentTest()
    {
        if (built) return;
        Xunit.Assert.Empty(ProjectContent.Open(_ => { }));
        // A build has read the tables before the numbers that screens show were computed.
        Engine.World.Reset();
        built = true;
    }
}
