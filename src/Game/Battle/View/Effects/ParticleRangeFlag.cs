namespace Keepfall.Game;

/// <summary>Marks an effect that shows a range, and so grows with it.</summary>
public sealed class ParticleRangeFlag : Component;
