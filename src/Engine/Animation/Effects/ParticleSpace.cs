namespace Keepfall.Engine;

public enum ParticleSpace
{
    /// <summary>They go where their source goes.</summary>
    Object,
    /// <summary>They stay behind when it moves on.</summary>
    World,
}
