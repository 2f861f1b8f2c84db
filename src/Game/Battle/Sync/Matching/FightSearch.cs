using System.Collections;

namespace Keepfall.Game;

/// <summary>A search for a fight.</summary>
/// <param name="Type">The play type.</param>
/// <param name="Close">Called when it comes to nothing.</param>
/// <param name="Room">The room, when the server has named it already.</param>
/// <param name="Retry">1 when a search that stood still begins anew.</param>
public sealed record FightSearch(string Type, Action Close, Hashtable? Room, int Retry);
