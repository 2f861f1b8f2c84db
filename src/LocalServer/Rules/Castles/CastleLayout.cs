namespace Keepfall.LocalServer;

/// <param name="Parts">As the editor writes them: a JSON list.</param>
/// <param name="Pedestal">The skin of what the castle stands on.</param>
public sealed record CastleLayout(string Parts, int Pedestal);
