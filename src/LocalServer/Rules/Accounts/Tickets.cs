using System.Collections.Concurrent;
using System.Security.Cryptography;

namespace Keepfall.LocalServer;

/// <summary>Each player's latest login at the login server. The other servers let nobody in without it.</summary>
sealed class Tickets
{
    readonly ConcurrentDictionary<int, (int SubId, byte[] TokenHash)> latest = [];

    /// <summary>Gives the number that the client shows along with its token.</summary>
    public int Issue(int playerId, string token)
    {
        var subId = RandomNumberGenerator.GetInt32(1, int.MaxValue);
        latest[playerId] = (subId, Accounts.Hash(token));
        return subId;
    }

    public bool Admits(int playerId, int subId, string token) =>
        latest.TryGetValue(playerId, out var ticket) && ticket.SubId == subId
        && CryptographicOperations.FixedTimeEquals(ticket.TokenHash, Accounts.Hash(token));
}
