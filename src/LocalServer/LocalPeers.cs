namespace Keepfall.LocalServer;

/// <summary>
/// The servers that the client talks to, in small, on this machine: login, content and object store over HTTP, the game server
/// over TCP and the fight server over reliable datagrams. They speak the real protocols and check what they are sent.
/// </summary>
public sealed class LocalPeers : IDisposable
{
    readonly LoginHost login;
    readonly ContentHost content;
    readonly StoreHost store;
    readonly GameHost game;
    readonly FightHost fight;

    static LocalPeers() => QelStreamReader.heightInt = false;

    public LocalPeers(LocalPeersOptions options)
    {
        Options = options;
        Accounts = new Accounts(options.Folder);
        game = new GameHost(this, options.GamePort);
        fight = new FightHost(this, options.FightPort);
        login = new LoginHost(this, options.LoginPort);
        content = new ContentHost(this, options.ContentPort);
        store = new StoreHost(options);
    }

    public LocalPeersOptions Options { get; }

    public Accounts Accounts { get; }

    /// <summary>The calls that the game and fight servers answer.</summary>
    public Dictionary<string, Call> Calls { get; } = new(CallTable.All);

    /// <summary>One call at a time: handlers need no locks of their own.</summary>
    public Lock Turn { get; } = new();

    /// <summary>The login server's base address.</summary>
    public string LoginAddress => login.Address;

    /// <summary>The content server's base address, with a slash at the end.</summary>
    public string ContentAddress => content.Address + "/";

    /// <summary>The object store's base address.</summary>
    public string StoreAddress => store.Address;

    /// <summary>The settings with which a client finds the servers and signs what it writes.</summary>
    public Dictionary<string, string> ClientSettings => new()
    {
        ["content_address"] = ContentAddress,
        ["server_key"] = Options.Key,
        ["oss_address"] = StoreAddress,
        ["oss_bucket"] = StoreHost.Bucket,
        ["oss_key_id"] = StoreHost.KeyId,
        ["oss_key_secret"] = Options.Key,
        ["log_address"] = StoreAddress,
    };

    public int GamePort => game.Port;

    public int FightPort => fight.Port;

    public bool IsOnline(int userId) => game.Find(userId) is not null;

    /// <summary>Calls a method of a player's client; false when the player isn't there.</summary>
    public bool Push(int userId, string method, params object?[] values)
    {
        if (game.Find(userId) is not { } session) return false;
        session.Push(method, values);
        return true;
    }

    /// <summary>Cuts every connection to the game server, as a network failure would.</summary>
    public void Drop() => game.Drop();

    public void Dispose()
    {
        login.Dispose();
        content.Dispose();
        store.Dispose();
        game.Dispose();
        fight.Dispose();
    }
}
