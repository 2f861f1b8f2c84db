namespace Keepfall.Game;

/// <summary>A hero or boss as screens show him.</summary>
public sealed class HeroSkeletonAnim : Component
{
    public const string Idle = "Standby";

    public Skeleton? RoleSkeleton => Object.FindBelow<Skeleton>(inactiveToo: true);

    /// <summary>Plays an animation once, then stands.</summary>
    public void PlayAnim(string name)
    {
        RoleSkeleton?.Play(0, name);
        RoleSkeleton?.Queue(0, Idle, loop: true);
    }
}
