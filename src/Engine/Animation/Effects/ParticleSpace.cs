namespace Keepfall.Engine;

public enum ParticleSpace
{
    /// <summary>Particles move with the emitter.</summary>
    Object,
    /// <summary>Particles stay behind when the emitter moves.</summary>
    World,
}
