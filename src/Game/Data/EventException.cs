/*
 * Declares the signature of handlers that take an exception and return nothing.
 */
namespace Keepfall.Game;

public delegate void EventException(Exception error);
