using System.Collections;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

/// <summary>A connection to the fight server or a chat server. Calls are answered at once.</summary>
public sealed class Link
{
    (int Code, object? Value) answer;

    public Link(GameServer server) => Session = new(server, Receive, Service.Fight | Service.Chat);

    public Session Session { get; }

    public List<(string? Method, object? Value)> Received { get; } = [];

    public List<string?> Pushes => Received.ConvertAll(static push => push.Method);

    public void LogIn(TestPlayer player, string method = "MLoginBattle") => Assert.Equal(0, Call(method, player.Id, player.RoomSecret).Code);

    public (int Code, object? Value) Call(string method, params object?[] arguments)
    {
        using var writer = new QelStreamWriter();
        Session.Receive(writer.ObjectToBytes(new Hashtable { [(byte)0] = arguments, [(byte)1] = method, [(byte)2] = "answer" }));
        return answer;
    }

    void Receive(byte[] bytes)
    {
        using var reader = new QelStreamReader(bytes);
        var message = (Hashtable)reader.ReadObject()!;
        var value = ((object?[])message[(byte)0]!).FirstOrDefault();
        if (message[(byte)1] is "answer") answer = ((int)message[(byte)3]!, value);
        else Received.Add(((string?)message[(byte)1], value));
    }
}
