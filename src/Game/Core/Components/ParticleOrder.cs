namespace Keepfall.Game;

/// <summary>Names the draw order that the particles below should get. It doesn't set it.</summary>
public sealed class ParticleOrder : Component
{
    public int addOrder;

    public List<Particles> Load() => Object.FindAllBelow<Particles>();
}
