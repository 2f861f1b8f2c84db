namespace Keepfall.Game;

/// <summary>Passes on that a clip of the light cannon has reached its end.</summary>
public sealed class NFActionMount_30068AnimationEvent : Component
{
    public event QelEvent<string>? PlayOver;

    public void End(string type) => PlayOver?.Invoke(type);
}
