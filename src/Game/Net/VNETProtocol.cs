namespace Keepfall.Game;

/// <summary>The pushes of the game and fight servers.</summary>
public sealed class VNETProtocol : QelProtocol;
