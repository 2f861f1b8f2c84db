namespace Keepfall.Game;

/// <summary>A hero or boss as screens show him.</summary>
public sealed class HeroSkeletonAnim : Component;
