/*
 * Prepares the game's user interface for tests of screens. The constructor opens the project's
 * content before it readies the sample player and runs a frame; Make then creates a screen on the
 * canvas.
 */
using System.Collections;
using Keepfall.ContentBuilder;
using Keepfall.Game;
using Keepfall.Tests;

namespace Keepfall.Content.Tests;

/// <summary>Base of tests that open the game's screens for the sample player, without a server.</summary>
public abstract class ScreenTest : WorldTest
{
    protected ScreenTest()
    {
        Assert.Empty(ProjectContent.Open(_ => { }));
        HeadlessFight.Prepare()._SetSkinData(Array.Empty<Hashtable>());
        World.RunFrame(.02);
    }

    protected static ZUITool Ui => ZUITool.instance!;

    public override void Dispose()
    {
        base.Dispose();
        // The world and the open bundles are shared by the process, so they are cleared for the
        // next test.
        World.Reset();
        Assets.CloseAll();
        GC.SuppressFinalize(this);
    }

    protected static T Make<T>(string bundle, string folder, string name) where T : Component =>
        Assets.Load<Template>(bundle, folder, name)!.Create(Ui.SCanvas.Object).FindBelow<T>()!;
}
