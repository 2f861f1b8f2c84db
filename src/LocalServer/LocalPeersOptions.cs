namespace Keepfall.LocalServer;

/// <param name="Folder">Where players are kept.</param>
/// <param name="Key">The secret that clients of the fight server must know.</param>
/// <param name="Published">Where the content server's files are; it needn't exist.</param>
/// <param name="LoginPort">0, as for the other ports, takes a free one.</param>
public sealed record LocalPeersOptions(string Folder, string Key, string Published = "published", int LoginPort = 0, int GamePort = 0, int FightPort = 0, int ContentPort = 0);
