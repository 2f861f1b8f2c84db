namespace Keepfall.Game;

/// <summary>A monster that has just come doesn't attack yet.</summary>
public sealed class WaitAttackTimeComponent : TSComponent
{
    /// <summary>Seconds left.</summary>
    public float countTime;
}
