using System.Diagnostics;

namespace Keepfall.Game.Tests;

/// <summary>Base of tests with a connection manager and a scripted server, in virtual time.</summary>
public abstract class ManagerTest : WorldTest
{
    protected ScriptedServer Server { get; }
    protected QelNetManager Manager { get; }

    protected ManagerTest()
    {
        var home = new SceneObject("game");
        Server = home.Add<ScriptedServer>();
        Manager = home.Add<QelNetManager>();
        Manager.client = Server;
        Manager.proto = home.Add<VNETProtocol>();
        Frame(0);
    }

    /// <summary>Connects and is ready for calls.</summary>
    protected void Connect()
    {
        var request = Manager.Connect2("server", 1, -1);
        Run(0.1);
        Assert.Equal((true, 0), (request.complate, request.code));
    }

    /// <summary>Lets virtual time pass; no frame goes by while a message is still being written.</summary>
    protected void Run(double seconds)
    {
        for (; seconds > 0; seconds -= 0.05) Frame(0.05);
    }

    protected void Frame(double seconds)
    {
        World.RunFrame(seconds);
        var limit = Stopwatch.StartNew();
        while (World.FindAll<QelNetManager>().Exists(manager => !manager.AllSent))
        {
            Assert.True(limit.Elapsed < TimeSpan.FromMinutes(1), "a message was never sent");
            Thread.Yield();
        }
    }
}
