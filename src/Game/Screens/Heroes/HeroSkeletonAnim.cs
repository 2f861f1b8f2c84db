namespace Keepfall.Game;

/// <summary>The skeleton of a hero or boss on a screen.</summary>
public sealed class HeroSkeletonAnim : Component
{
    public const string Idle = "Standby";

    public Skeleton? RoleSkeleton => Object.FindBelow<Skeleton>(inactiveToo: true);

    /// <summary>Plays an animation once, then idles.</summary>
    public void PlayAnim(string name)
    {
        RoleSkeleton?.Play(0, name);
        RoleSkeleton?.Queue(0, Idle, loop: true);
    }
}
