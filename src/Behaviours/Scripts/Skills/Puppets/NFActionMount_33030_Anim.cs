namespace Keepfall.Game;

/// <summary>On a puppet's rig: passes the calls of its animator on to its script.</summary>
public sealed class NFActionMount_33030_Anim : Component
{
    public event QelEvent<string>? AnimEvent;

    public void AnimComplete(string name) => AnimEvent?.Invoke(name);
}
