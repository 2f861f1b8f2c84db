namespace Keepfall.LocalServer;

/// <summary>What a client without a window needs to know to play a duel of two residents.</summary>
/// <param name="Port">The fight server's, on this machine.</param>
/// <param name="Key">What clients of the fight server must know.</param>
/// <param name="ClientId">With which it logs in, together with the secret.</param>
/// <param name="Resident">On the left side, from which the client looks at the fight.</param>
public sealed record BoutOrder(int Room, int Port, string Key, int ClientId, string Secret, int Resident);
