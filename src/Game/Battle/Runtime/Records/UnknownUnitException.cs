namespace Keepfall.Game;

/// <summary>A value from the other client refers to a unit that isn't here, or not any more. That happens in good order: the clients are never quite alike.</summary>
public sealed class UnknownUnitException(string message) : Exception(message);
