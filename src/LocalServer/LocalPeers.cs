using System.Net;

namespace Keepfall.LocalServer;

/// <summary>
/// The servers that the client talks to, in small: login, content and object store over HTTP, the game server over TCP and the
/// fight server over reliable datagrams. They speak the real protocols and check what they are sent.
/// </summary>
public sealed class LocalPeers : IDisposable
{
    readonly Stack<IDisposable> started = [];
    readonly WebHost web;
    readonly GameHost game;
    readonly FightHost fight;

    public LocalPeers(LocalPeersOptions options)
    {
        var sockets = new IPEndPoint(options.Listen.Address, options.Listen.Port == 0 ? 0 : options.Listen.Port + 1);
        try
        {
            Server = Start(new GameServer(options));
            game = Start(new GameHost(Server, sockets));
            fight = Start(new FightHost(Server, sockets));
            web = Start(new WebHost(Server.Limits, options.Listen,
                (ContentHost.Root, new ContentHost(options).Answer),
                (CampHost.Root, new CampHost(Server).Answer),
                (StoreHost.Root, new StoreHost(Server).Answer),
                (UserCentreHost.Root, new UserCentreHost(Server).Answer),
                (LegalPages.Root, LegalPages.Answer),
                (NoticeHost.Root, new NoticeHost(options).Answer),
                (TillHost.Root, new TillHost(Server).Answer),
                ("", new LoginHost(this).Answer)));
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    public GameServer Server { get; }

    public LocalPeersOptions Options => Server.Options;

    /// <summary>The login server's base address as this machine reaches it. It is all that a client needs to join.</summary>
    public string LoginAddress => web.Address;

    /// <summary>The content server's base address, with a slash at the end.</summary>
    public string ContentAddress => LoginAddress + ContentHost.Root + "/";

    public string StoreAddress => LoginAddress + StoreHost.Root;

    /// <summary>The settings with which a client on this machine finds the servers. Anybody may have them, so they prove nothing.</summary>
    public Dictionary<string, string> ClientSettings => Told.At(LoginAddress);

    internal HostSettings Told => new(Options.Key, Options.Till, Options.OfficialId);

    public int GamePort => game.Port;

    public int FightPort => fight.Port;

    /// <summary>Cuts every connection to the game server, as a network failure would.</summary>
    public void Drop() => game.Drop();

    /// <inheritdoc cref="RecordSet.WarmUp"/>
    public static void WarmUp() => RecordSet.WarmUp();

    public void Dispose()
    {
        while (started.TryPop(out var part)) part.Dispose();
    }

    T Start<T>(T part) where T : IDisposable
    {
        started.Push(part);
        return part;
    }
}
