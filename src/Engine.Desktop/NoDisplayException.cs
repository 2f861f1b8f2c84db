namespace Keepfall.Engine.Desktop;

/// <summary>There is no screen to open a window on; the message says what to do about it.</summary>
public sealed class NoDisplayException(string message, Exception? inner = null) : Exception(message, inner);
