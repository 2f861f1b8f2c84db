using System.Collections;

namespace Keepfall.Game;

/// <param name="Type">The play type.</param>
/// <param name="Close">Called when the search fails or is cancelled.</param>
/// <param name="Room">The room, when the server has named it already.</param>
/// <param name="Retry">1 when a stalled search is restarted.</param>
public sealed record FightSearch(string Type, Action Close, Hashtable? Room, int Retry);
