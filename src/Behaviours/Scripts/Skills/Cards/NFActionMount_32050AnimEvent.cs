namespace Keepfall.Game;

/// <summary>On the crab's model: passes the keys of its attack animation on.</summary>
public sealed class NFActionMount_32050AnimEvent : Component
{
    /// <summary>1 for the right claw, -1 for the left.</summary>
    public event QelEvent<int>? OnStartAtk;

    public event QelEvent? OnStopAtk;

    public void StartAtk(int leftRight) => OnStartAtk?.Invoke(leftRight);

    public void StopAtk() => OnStopAtk?.Invoke();
}
