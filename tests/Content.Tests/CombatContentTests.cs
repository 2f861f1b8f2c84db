/*
 * Loads the project's content and OwnTables, opens the proving-ground scene and runs it for .2
 * seconds before taking NFFight.current as the fight. Teardown resets the world first and closes
 * the asset bundles last.
 */
using System.Numerics;
using Keepfall.ContentBuilder;
using Keepfall.Game;
using Keepfall.Tests;

namespace Keepfall.Content.Tests;

/// <summary>Combat with the game's own tables, models and bars, in the fight's scene.</summary>
public sealed class CombatContentTests : WorldTest
{
    const string Creature = "YP_30053", Arrow = "JS_10201";

    readonly NFFight fight;

    public CombatContentTests()
    {
        Assert.Empty(ProjectContent.Open(_ => { }));
        OwnTables.Load();
        ZUITool.Create();
        Scenes.Load("proving-ground");
        World.RunFor(.2);
        fight = NFFight.current!;
    }

    public override void Dispose()
    {
        base.Dispose();
        World.Reset();
        Assets.CloseAll();
    }
}
