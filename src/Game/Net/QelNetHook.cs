namespace Keepfall.Game;

/// <summary>Answers calls on this device in place of a server. A subclass fills <see cref="Answers"/>.</summary>
public class QelNetHook
{
    /// <summary>The calls answered here, by name, whatever the case.</summary>
    public Dictionary<string, Func<object?[], object?>> Answers { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>A connection manager connects for this user.</summary>
    public virtual void MyStart(string userId) { }
}
