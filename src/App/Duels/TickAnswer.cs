namespace Keepfall.Duels;

/// <summary>The answer of a <see cref="LedClient"/> to a tick.</summary>
/// <param name="Waits">It is connecting, or a call to the fight server is overdue.</param>
/// <param name="Sent">The sync id of its last event.</param>
/// <param name="Seen">The sync id of the last event from the other client.</param>
/// <param name="End">Only in the first answer after the end of its fight.</param>
sealed record TickAnswer(bool Fights = false, bool Waits = false, int Sent = 0, int Seen = 0, ClientReport? End = null);
