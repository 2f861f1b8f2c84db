namespace Keepfall.Game;

/// <summary>A hero or boss as screens show him.</summary>
[Placeholder("heroes")]
public sealed class HeroSkeletonAnim : Component;
