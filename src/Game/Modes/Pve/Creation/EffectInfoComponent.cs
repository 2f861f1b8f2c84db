namespace Keepfall.Game;

/// <summary>How long an effect stays.</summary>
public sealed class EffectInfoComponent : TSComponent
{
    /// <summary>Seconds; 0 or less until its owner takes it away.</summary>
    public float showTime;
}
