namespace Keepfall.Game;

/// <summary>Hands the named events of an animator's clips to code.</summary>
public sealed class ListenAnimatorEvent : Component
{
    public event QelEvent<string>? OnEvent;

    public void AnimatorEvent(string key) => OnEvent?.Invoke(key);
}
