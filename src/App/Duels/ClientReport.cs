namespace Keepfall.Duels;

/// <summary>How a fight ended on one client.</summary>
/// <param name="State">See <see cref="FightState"/>.</param>
/// <param name="Corrections">How often the other client's report changed a hero's health.</param>
/// <param name="Errors">Logged since the last report, apart from lost connections.</param>
/// <param name="Replay">The file with its recording; null where fights aren't recorded.</param>
/// <param name="Units">See <see cref="UnitTimes"/>.</param>
sealed record ClientReport(
    Dictionary<string, string> State, int Corrections, int Reconnects, int Errors, string? Replay, Dictionary<string, UnitTimes.Span> Units);
