using System.Numerics;

namespace Keepfall.Game;

/// <summary>Animates a vehicle made of a body, a top and a shield that breaks off. Its template's callbacks call the operations.</summary>
public sealed class MN0003ZhuCheAnim : Component
{
    const int DriveTrack = 0, HitTrack = 2, ShieldTrack = 3, WinTrack = 5;

    public Skeleton carAnim = null!, topAnim = null!, dunAnim = null!;

    /// <summary>The smoke of the exhaust.</summary>
    public Transform yanwuEffect = null!;

    /// <summary>The bone of the top that shows once the shield is gone.</summary>
    public BoneFollower hitDun_TopBone = null!;

    public bool hasDun { get; private set; } = true;

    public void Init()
    {
        carAnim.ClearAll();
        topAnim.ClearAll();
        dunAnim.ClearAll();
        Play(DriveTrack, "Forward", loop: true);
        dunAnim.Object.Active = false;
    }

    /// <summary>The shield breaks off.</summary>
    public void GetHitDun()
    {
        if (!hasDun) return;
        hasDun = false;
        Play(ShieldTrack, "Gethit2", thenClear: true);
        dunAnim.Object.Active = true;
        dunAnim.Play(ShieldTrack, "Gethit2");
        Play(DriveTrack, "Forward_dun", loop: true);
        hitDun_TopBone.Transform.LocalScale = Vector3.One;
        hitDun_TopBone.Leading = true;
    }

    public void GetHit() => Play(HitTrack, hasDun ? "Gethit1" : "Gethit1_dun", loop: !hasDun, thenClear: true);

    public void WinOver()
    {
        Play(WinTrack, "Gethit1_zhu");
        yanwuEffect.Object.Active = false;
    }

    void Play(int track, string animation, bool loop = false, bool thenClear = false)
    {
        foreach (var skeleton in (ReadOnlySpan<Skeleton>)[carAnim, topAnim])
        {
            skeleton.Play(track, animation, loop);
            if (thenClear) skeleton.QueueNothing(track);
        }
    }
}
