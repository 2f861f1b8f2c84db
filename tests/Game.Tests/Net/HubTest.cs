namespace Keepfall.Game.Tests;

/// <summary>Base of tests with the server hub and its facade before a scripted server.</summary>
public abstract class HubTest : ManagerTest
{
    protected VServer Hub { get; }
    protected ZServer Facade { get; }
    protected ZUITool Ui { get; }
    protected ZUserData Player { get; }

    /// <summary>The texts shown to the player.</summary>
    protected string[] Toasts => [.. World.FindAll<BubbleTip>(inactiveToo: true).OrderBy(tip => tip.Id).Select(tip => tip.tipText.Text)];

    protected HubTest()
    {
        Ui = UiContent.CreateManager();
        Player = new SceneObject("player").Add<ZUserData>();
        var home = new SceneObject("hub");
        Hub = home.Add<VServer>();
        Hub.manager = Manager;
        Hub.fightServer = new SceneObject("fight").Add<QelNetManager>();
        Hub.fightServer.client = Hub.fightServer.Object.Add<ScriptedServer>();
        Hub.fightServer.proto = Manager.proto;
        Hub.mainServer = home.Add<MainServer>();
        Facade = home.Add<ZServer>();
        Frame(0);
    }
}
