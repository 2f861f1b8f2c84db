using System.Diagnostics.CodeAnalysis;

namespace Keepfall.Game;

/// <summary>Plays its rig once over a hero who turns injured.</summary>
public sealed class NFActionMount_100005Injured : Component
{
    const int Track = 1;

    /// <summary>It defaults to the one on this object.</summary>
    [AllowNull] public Skeleton skeleton;

    Visual Picture => skeleton.Get<SkeletonVisual>()!;

    protected override void OnStart()
    {
        skeleton ??= Get<Skeleton>()!;
        Object.FindAbove<RoleBase>()?.OnInjuredStart += OnInjuredStart;
    }

    void OnInjuredStart()
    {
        Picture.Enabled = true;
        skeleton.Play(Track, "animation")?.Passed += _ => Picture.Enabled = false;
    }
}
