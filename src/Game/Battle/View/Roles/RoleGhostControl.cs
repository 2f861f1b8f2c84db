using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// Plays the translucent copy of a hero: it fades in and grows, plays an animation, holds, and fades out. A new play replaces the running one.
/// </summary>
public sealed class RoleGhostControl : Component
{
    const float FullAlpha = .3f;
    const int Track = RoleSkeletonLayer.ForwardTrack;

    /// <param name="Pin">World position at which the ghost stays; null follows the hero.</param>
    readonly record struct Play(
        string AnimName, bool IsLoop, KeyedCurve? Curve, bool AnimAfterGrowing, float GrowTime, float HoldTime, float FadeTime,
        float Size, float EndSize, Vector3 Offset, Vector3? Pin);

    readonly Material material = new();
    RoleSkeletonLayer roleSkeletonLayer = null!;
    List<SkeletonVisual> meshRenderers = [];
    Routine? playTask;
    Vector3? pin;

    public float Alpha => material.Tint.A;

    /// <summary>Moves with the hero, drifting to a local offset and back.</summary>
    /// <param name="startOverPlayAnim">Plays the animation, once, when the ghost has grown instead of at once.</param>
    public void FollowPlay(string animName, bool isLoop, KeyedCurve? animScaleCurve, float startChangeTime, bool startOverPlayAnim,
        float stateTime, float endChangeTime, float changeSize, Vector3 offsetPos) =>
        Begin(new(animName, isLoop, animScaleCurve, startOverPlayAnim, startChangeTime, stateTime, endChangeTime, changeSize, 1, offsetPos, null));

    /// <summary>Stays at a world position, by default where the hero stands now.</summary>
    public void SolidPlay(string animName, bool isLoop, KeyedCurve? animScaleCurve, float startChangeTime, bool startOverPlayAnim,
        float stateTime, float endChangeTime, float endSize, float changeSize, Vector3? startPos = null) =>
        Begin(new(animName, isLoop, animScaleCurve, startOverPlayAnim, startChangeTime, stateTime, endChangeTime, changeSize, endSize, default,
            startPos ?? Transform.Parent!.Position));

    public void Show(float alpha) => SetShown(true, alpha);

    public void Hidden() => SetShown(false, 0);

    public void StopLast()
    {
        playTask?.Stop();
        pin = null;
    }

    protected override void OnWake()
    {
        roleSkeletonLayer = Get<RoleSkeletonLayer>()!;
        meshRenderers = Object.FindAllSwitchedOn<SkeletonVisual>();
        foreach (var visual in meshRenderers) visual.Material = material;
    }

    // The routine ends with the object, and a ghost must not come back half faded.
    protected override void OnDisable()
    {
        StopLast();
        Hidden();
    }

    protected override void OnLateFrame()
    {
        if (pin is { } place) Transform.Position = place;
    }

    void SetShown(bool shown, float alpha)
    {
        material.Tint = Color.White.WithAlpha(alpha);
        foreach (var visual in meshRenderers) visual.Object.Active = shown;
        roleSkeletonLayer.TimeScale = shown ? 1 : 0;
    }

    void Begin(Play play)
    {
        StopLast();
        Object.Active = true;
        if (!Running) return;
        pin = play.Pin;
        playTask = StartRoutine(PlayTask(play));
    }

    IEnumerator PlayTask(Play play)
    {
        if (!play.AnimAfterGrowing) Animate(play, play.IsLoop);
        for (var t = 0f; t < play.GrowTime; t += Time.Delta)
        {
            Pose(play, t / play.GrowTime, Ease.CubicInOut.At(t / play.GrowTime), 1);
            yield return null;
        }
        Pose(play, 1, 1, 1);
        if (play.AnimAfterGrowing) Animate(play, loop: false);
        for (var t = -play.HoldTime; t < play.FadeTime; t += Time.Delta)
        {
            if (t > 0) Pose(play, 1 - t / play.FadeTime, 1 - Ease.CubicIn.At(t / play.FadeTime), play.EndSize);
            yield return null;
        }
        roleSkeletonLayer.ClearLayer(Track);
        pin = null;
        Hidden();
    }

    /// <param name="grown">0 at the small size and without offset, 1 fully out.</param>
    void Pose(in Play play, float opacity, float grown, float smallSize)
    {
        Show(opacity * FullAlpha);
        Transform.LocalScale = new(float.Lerp(smallSize, play.Size, grown));
        if (pin is { } place) Transform.Position = place;
        else Transform.LocalPosition = play.Offset * grown;
    }

    void Animate(in Play play, bool loop)
    {
        roleSkeletonLayer.SetPlayAnim(Track, play.AnimName, loop, play.Curve);
        if (!loop) roleSkeletonLayer.AddEmptyPlayAnim(Track);
    }
}
