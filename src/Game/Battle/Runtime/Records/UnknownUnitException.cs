namespace Keepfall.Game;

/// <summary>A value from the other client refers to a unit unknown on this one. Expected now and then, as the clients are never exactly in step.</summary>
public sealed class UnknownUnitException(string message) : Exception(message);
