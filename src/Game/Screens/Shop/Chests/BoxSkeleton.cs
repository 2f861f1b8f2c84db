namespace Keepfall.Game;

/// <summary>A mark for templates. <see cref="BoxSkeletonAnim"/> moves a chest.</summary>
public sealed class BoxSkeleton : Component;
