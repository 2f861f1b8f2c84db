namespace Keepfall.LocalServer;

/// <summary>Carries out one call and gives the value of the reply. To refuse, it throws a <see cref="RefusedException"/>.</summary>
public delegate object? CallHandler(Session session, object?[] arguments);

/// <summary>A call that a server answers.</summary>
/// <param name="ForAll">It may come before the player has logged in.</param>
public sealed record Call(CallHandler Handler, bool ForAll = false);
