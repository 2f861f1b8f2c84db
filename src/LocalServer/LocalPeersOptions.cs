namespace Keepfall.LocalServer;

/// <param name="Folder">Where players are kept.</param>
/// <param name="Key">The secret that clients of the fight server must know, and with which they sign what they write to the object store.</param>
/// <param name="Published">Where the content server's files are; it needn't exist.</param>
/// <param name="Bundles">Where the bundles are whose versions <see cref="Published"/> names.</param>
/// <param name="LoginPort">0, as for the other ports, takes a free one.</param>
public sealed record LocalPeersOptions(string Folder, string Key, string Published = "published", string Bundles = "content", int LoginPort = 0, int GamePort = 0, int FightPort = 0, int ContentPort = 0, int StorePort = 0);
