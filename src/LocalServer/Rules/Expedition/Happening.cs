namespace Keepfall.LocalServer;

/// <summary>An event on the expedition's map that the player is told of.</summary>
/// <param name="Results">The numbers of the event. Those that wait for his choice aren't applied yet.</param>
/// <param name="Prizes">What it has brought, if it brings goods.</param>
public sealed record Happening(int Cell, int Event, int[] Results, Prizes? Prizes = null);
