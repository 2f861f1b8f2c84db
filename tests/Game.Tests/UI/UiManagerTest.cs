
namespace Keepfall.Game.Tests;

/// <summary>Base of tests with the UI manager and a hand on the mouse.</summary>
public abstract class UiManagerTest : WorldTest
{
    protected ZUITool Ui { get; }

    protected PointerScript Hand { get; } = new();

    protected UiManagerTest()
    {
        Ui = UiContent.CreateManager();
        // Without it, nothing is locked.
        World.Find<Novice>()?.Destroy();
        World.RunFrame(0);
    }

    /// <summary>Lets time pass, on the server's clock too.</summary>
    protected static void Wait(double seconds)
    {
        GamePara.serverTimeDiff += seconds;
        World.RunFor(seconds);
    }
}
