/*
 * Starts the servers in a temporary folder and builds the client's hub by hand around them, with
 * one protocol object for the game and fight managers. A derived test usually calls Login first;
 * Wait and Until then run the world until a request or a condition is done. Static state such as
 * Files.Data and MainServer.USE_TCP is changed here and put back by Dispose, so tests built on
 * this class must not run side by side.
 */
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

/// <summary>Base of tests in which the client talks to the local servers over real sockets.</summary>
public abstract class LoopbackTest : WorldTest
{
    const string Key = "a_test_key";
    readonly string folder = Directory.CreateTempSubdirectory("keepfall").FullName;
    /// <summary>
    /// Remembered before the constructor redirects it, for Dispose to restore.
    /// </summary>
    readonly string userData = Files.Data;

    protected LocalPeers Peers { get; }
    protected VServer Hub { get; }
    protected ZUITool Ui { get; }

    /// <param name="adjust">Changes the servers' options.</param>
    protected LoopbackTest(Func<LocalPeersOptions, LocalPeersOptions>? adjust = null)
    {
        Files.Data = folder;
        // Must equal the key in the servers' options, or the datagram connection is rejected.
        Settings.Set("server_key", Key);
        MainServer.USE_TCP = true;
        ServerTest.OpenTables();
        GameTables.Load();
        var options = new LocalPeersOptions(folder, Key) { Seed = 1 };
        Peers = new LocalPeers(adjust?.Invoke(options) ?? options);
        Peers.Server.Calls.Add(typeof(TestCalls));
        // Lets a test call cut the connection from the server's side.
        TestCalls.Drop = Peers.Drop;
        Ui = UiContent.CreateManager();
        new SceneObject("player").Add<ZUserData>();
        var home = new SceneObject("hub");
        Hub = home.Add<VServer>();
        Hub.mainServer = home.Add<MainServer>();
        Hub.mainServer.mainAddress = Peers.LoginAddress;
        var proto = home.Add<VNETProtocol>();
        Hub.manager = Manager("game", proto);
        Hub.manager.tcpClient = Hub.manager.Object.Add<QelTcpClient>();
        Hub.fightServer = Manager("fight", proto);
        home.Add<ZServer>();
        (Hub.uid, Hub.token, Hub.uName) = ("account", "token", "Ann");
        // Makes the account and token set on the hub acceptable to the login server.
        Peers.Server.Transact(realm => realm.Accounts.AddSecret(Hub.uid, Hub.token));
        World.RunFrame(0);
    }

    public override void Dispose()
    {
        // The client's world goes first, so that none of its objects still uses the servers; the
        // folder goes last, once the servers have let go of their files.
        World.Reset();
        Peers.Dispose();
        Files.Data = userData;
        Directory.Delete(folder, recursive: true);
        MainServer.USE_TCP = false;
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    protected (int Code, object? Value) Wait(QelRequest request)
    {
        // A request that never completes fails the test under its method's name.
        Until(() => request.complate, request.method);
        return (request.code, request.data);
    }

    /// <summary>Logs in at both servers and enters the game.</summary>
    protected string Login()
    {
        var login = new QelRequest("login");
        // The first stage ends with a text such as OK_REGISTER, which becomes the result; the
        // second enters the game and is done when isShowNetDelay is set.
        Hub.ConnectLogic(login.Complate);
        var (code, text) = Wait(login);
        Assert.Equal(0, code);
        Hub.LoginLogic(false);
        Until(() => ZUserData.instance!.isShowNetDelay, "MLogin");
        return (string)text!;
    }

    protected static QelNetManager Manager(string name, QelProtocol proto)
    {
        var home = new SceneObject(name);
        var manager = home.Add<QelNetManager>();
        // A manager starts with a datagram client; the constructor adds a TCP client to the game's
        // manager alone.
        manager.client = home.Add<QelNativeUdpClient>();
        manager.proto = proto;
        return manager;
    }
}
