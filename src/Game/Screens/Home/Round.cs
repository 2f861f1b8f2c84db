using System.Collections;

namespace Keepfall.Game;

/// <summary>A day, a war or a season: when the next one begins, what was loaded for the last one is outdated.</summary>
/// <param name="Now">Another number for each.</param>
/// <param name="Reload">Loads what has changed with it.</param>
/// <param name="Last">The one that the player's record is from. It tells of a turn while he was away.</param>
sealed record Round(Func<long> Now, Func<IEnumerator>? Reload = null, Func<long>? Last = null);
