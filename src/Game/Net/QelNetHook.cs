namespace Keepfall.Game;

/// <summary>Answers calls in place of the server. A subclass fills <see cref="Answers"/>.</summary>
public class QelNetHook
{
    /// <summary>By method name, ignoring case.</summary>
    public Dictionary<string, Func<object?[], object?>> Answers { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Called when a connection manager connects for this user.</summary>
    public virtual void MyStart(string userId) { }
}
