using System.Collections;
using Keepfall.Game;

namespace Keepfall.Tests;

/// <summary>Base of tests that open the game's screens for the sample player, without a server.</summary>
public abstract class ScreenTest : ContentTest
{
    protected ScreenTest()
    {
        HeadlessFight.Prepare()._SetSkinData(Array.Empty<Hashtable>());
        World.RunFrame(.02);
    }

    protected static ZUITool Ui => ZUITool.instance!;

    protected static T Make<T>(string bundle, string folder, string name) where T : Component =>
        Assets.Load<Template>(bundle, folder, name)!.Create(Ui.SCanvas.Object).FindBelow<T>()!;
}
