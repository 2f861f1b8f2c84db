namespace Keepfall.Game;

/// <summary>A line of the unit inspector. Its value is read anew at each refresh.</summary>
/// <param name="Marked">Highlighted, because the value isn't the default.</param>
/// <param name="Open">What a click does.</param>
public sealed record Reading(string Title, Func<object?> Value, bool Marked = false, Action? Open = null);
