using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

/// <summary>A logged-in player whose calls go to a server as bytes, as a client's would, and are answered at once.</summary>
public sealed class TestPlayer
{
    readonly GameServer server;
    readonly DirectClient client;

    public TestPlayer(GameServer server, string account)
    {
        this.server = server;
        client = new(server, pushed: (method, values) => Pushes.Add((method!, values)));
        Id = Watched(() => client.LogIn(server, account));
        Pushes.Clear();
    }

    public int Id { get; }

    public (int Code, object? Value) LastAnswer => client.LastAnswer;

    /// <summary>What the player shows to the fight and chat servers.</summary>
    public string RoomSecret => (string)Call<Hashtable>("GetUserData")["chat_secret"]!;

    public List<(string Method, object?[] Values)> Pushes { get; } = [];

    public void Leave() => client.Session.Close();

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
    public (int Code, object? Value) Try(string method, params object?[] arguments) => Watched(() => client.Call(method, arguments));

    /// <inheritdoc cref="DirectClient.Resend"/>
    public (int Code, object? Value) Resend() => Watched(client.Resend);

    /// <summary>Changes the player directly, in a transaction of its own.</summary>
    public void Edit(Action<Player> change) => server.Transact(realm => change(realm.GetPlayer(Id)));

    public T Read<T>(Func<Player, T> read) => server.Transact(realm => read(realm.GetPlayer(Id)));

    public int Count(int item) => Read(player => player.Inventory.Count(item));

    public void Grant(int item, int count) => Edit(player => player.Inventory.Grant(item, count));

    static T Watched<T>(Func<T> call)
    {
        string? error = null;
        Log.Written += Note;
        var result = call();
        Log.Written -= Note;
        return error is null ? result : throw new InvalidOperationException(error);

        void Note(string text, string stack, LogKind kind) => error = kind == LogKind.Error ? text : error;
    }
}
