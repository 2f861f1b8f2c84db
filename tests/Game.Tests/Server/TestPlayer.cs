using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

/// <summary>A logged-in player whose calls go to a server as bytes, as a client's would, and are answered at once.</summary>
public sealed class TestPlayer
{
    readonly GameServer server;
    readonly Session session;
    byte[] last = [];
    int number;

    public TestPlayer(GameServer server, string account)
    {
        this.server = server;
        session = new Session(server, Receive);
        Id = server.Transact(realm => realm.Accounts.LogIn(account, "secret", account).Id);
        Call("Auth", new Hashtable { ["uid"] = Id, ["subid"] = server.Tickets.Issue(Id, account + "'s token"), ["token"] = account + "'s token" });
        Call("MLogin", Id);
        Pushes.Clear();
    }

    public int Id { get; }

    public (int Code, object? Value) LastAnswer { get; private set; }

    /// <summary>What the player shows to the fight and chat servers.</summary>
    public string RoomSecret => (string)Call<Hashtable>("GetUserData")["chat_secret"]!;

    public List<(string Method, object?[] Values)> Pushes { get; } = [];

    public void Leave() => session.Close();

    /// <summary>Makes a call that must succeed.</summary>
    public object? Call(string method, params object?[] arguments)
    {
        var (code, value) = Try(method, arguments);
        Assert.True(code == 0, $"{method}: {value}");
        return value;
    }

    public T Call<T>(string method, params object?[] arguments) => (T)Call(method, arguments)!;

    /// <summary>Makes a call that the rules must refuse, and gives the reason.</summary>
    public string Refused(string method, params object?[] arguments)
    {
        var (code, value) = Try(method, arguments);
        Assert.True(code != 0, $"{method} wasn't refused");
        return (string)value!;
    }

    /// <summary>An exception in the server fails the test with its stack.</summary>
    public (int Code, object? Value) Try(string method, params object?[] arguments)
    {
        using var writer = new QelStreamWriter();
        last = writer.ObjectToBytes(new Hashtable { [(byte)0] = arguments, [(byte)1] = method, [(byte)2] = $"C_{method}{++number}", [(byte)4] = number });
        return Resend();
    }

    /// <summary>Sends the last call again, as after a lost connection.</summary>
    public (int Code, object? Value) Resend()
    {
        string? error = null;
        Log.Written += Note;
        session.Receive(last);
        Log.Written -= Note;
        return error is null ? LastAnswer : throw new InvalidOperationException(error);

        void Note(string text, string stack, LogKind kind) => error = kind == LogKind.Error ? text : error;
    }

    /// <summary>Changes the player directly, in a transaction of its own.</summary>
    public void Edit(Action<Player> change) => server.Transact(realm => change(realm.GetPlayer(Id)));

    public T Read<T>(Func<Player, T> read) => server.Transact(realm => read(realm.GetPlayer(Id)));

    public int Count(int item) => Read(player => player.Inventory.Count(item));

    public void Grant(int item, int count) => Edit(player => player.Inventory.Grant(item, count));

    void Receive(byte[] bytes)
    {
        using var reader = new QelStreamReader(bytes);
        var message = (Hashtable)reader.ReadObject()!;
        var method = (string)message[(byte)1]!;
        var values = (object?[])message[(byte)0]!;
        if (method.StartsWith("C_", StringComparison.Ordinal)) LastAnswer = ((int)message[(byte)3]!, values[0]);
        else Pushes.Add((method, values));
    }
}
