using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace Keepfall.LocalServer;

/// <summary>Each player's latest login at the login server. The other servers let nobody in without it.</summary>
public sealed class Tickets
{
    readonly ConcurrentDictionary<int, Ticket> latest = [];

    /// <summary>Gives the number that the client shows along with its token.</summary>
    public int Issue(int playerId, string token)
    {
        var subId = RandomNumberGenerator.GetInt32(1, int.MaxValue);
        latest[playerId] = new(subId, Accounts.Hash(token), SecretFor("rooms"u8), SecretFor("store"u8));
        return subId;

        string SecretFor(ReadOnlySpan<byte> use) => Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(token), use));
    }

    public bool Admits(int playerId, int subId, string token) =>
        latest.TryGetValue(playerId, out var ticket) && ticket.SubId == subId && Same(ticket.TokenHash, Accounts.Hash(token));

    /// <summary>
    /// What the player gets over the game connection, and shows to the fight and chat servers. It follows from the token of the login, so a client
    /// that reconnects can go on using it, also after a restart of the server. Empty without a login.
    /// </summary>
    public string RoomSecret(int playerId) => latest.TryGetValue(playerId, out var ticket) ? ticket.RoomSecret : "";

    /// <summary>With which the player signs what he puts into the object store. Otherwise like <see cref="RoomSecret"/>.</summary>
    public string StoreSecret(int playerId) => latest.TryGetValue(playerId, out var ticket) ? ticket.StoreSecret : "";

    public bool Admits(int playerId, string roomSecret) =>
        latest.TryGetValue(playerId, out var ticket) && Same(Encoding.UTF8.GetBytes(ticket.RoomSecret), Encoding.UTF8.GetBytes(roomSecret));

    static bool Same(byte[] own, byte[] shown) => CryptographicOperations.FixedTimeEquals(own, shown);

    readonly record struct Ticket(int SubId, byte[] TokenHash, string RoomSecret, string StoreSecret);
}
