/*
 * Keeps one combined delegate per message in a single shared instance; a dispatch runs its
 * handlers synchronously, in registration order.
 */
namespace Keepfall.Game;

/// <summary>A message bus between screens, keyed by number.</summary>
public sealed class EventSystemBase
{
    readonly Dictionary<byte, Action?> handlers = [];

    EventSystemBase() { }

    public static EventSystemBase Instance { get; } = new();

    public void RegiesterMsg(byte msg, Action action) => handlers[msg] = handlers.GetValueOrDefault(msg) + action;

    public void UnRegiesterMsg(byte msg, Action action)
    {
        // Taking off the last handler leaves a null entry, which DispatchEvent skips.
        if (handlers.TryGetValue(msg, out var known)) handlers[msg] = known - action;
    }

    public void DispatchEvent(byte msg) => handlers.GetValueOrDefault(msg)?.Invoke();
}
