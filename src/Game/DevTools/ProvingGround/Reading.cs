namespace Keepfall.Game;

/// <summary>A line about a unit that keeps up with it.</summary>
/// <param name="Marked">It isn't as it would be anyway.</param>
/// <param name="Open">What a click does.</param>
public sealed record Reading(string Title, Func<object?> Value, bool Marked = false, Action? Open = null);
