/*
 * Stands in for a client's connection in tests: calls go straight to the server through a
 * DirectClient, and what the server pushes back is collected in Received for later assertions.
 */
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

/// <summary>A connection to the fight server or a chat server. Calls are answered at once.</summary>
public sealed class Link
{
    readonly DirectClient client;

    public Link(GameServer server) => client = new(server, Service.Fight | Service.Chat, (method, values) => Received.Add((method, values.FirstOrDefault())));

    public Session Session => client.Session;

    /// <summary>
    /// Grows in order of arrival and keeps just the first value of a push, or null if it has none.
    /// </summary>
    public List<(string? Method, object? Value)> Received { get; } = [];

    public List<string?> Pushes => Received.ConvertAll(static push => push.Method);

    public void LogIn(TestPlayer player, string method = "MLoginBattle") => Assert.Equal(0, Call(method, player.Id, player.RoomSecret).Code);

    public (int Code, object? Value) Call(string method, params object?[] arguments) => client.Call(method, arguments);
}
