namespace Keepfall.Game;

/// <summary>Plays its rig once over a hero who turns injured.</summary>
public sealed class NFActionMount_100005Injured : Component
{
    const int Track = 1;

    public Skeleton skeleton = null!;

    Visual Picture => skeleton.Get<SkeletonVisual>()!;

    protected override void OnStart() => Object.FindAbove<RoleBase>()?.OnInjuredStart += OnInjuredStart;

    void OnInjuredStart()
    {
        Picture.Enabled = true;
        skeleton.Play(Track, "animation")?.Passed += _ => Picture.Enabled = false;
    }
}
