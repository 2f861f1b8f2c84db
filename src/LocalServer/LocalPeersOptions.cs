namespace Keepfall.LocalServer;

/// <param name="Folder">Where players are kept.</param>
/// <param name="Key">The secret that clients of the fight server must know.</param>
/// <param name="LoginPort">0, as for the other ports, takes a free one.</param>
public sealed record LocalPeersOptions(string Folder, string Key, int LoginPort = 0, int GamePort = 0, int FightPort = 0);
