using System.Numerics;

namespace Keepfall.Game;

/// <summary>Shakes something about its place, ever less. Backwards it shakes just the same.</summary>
public sealed class VEffectShakePosition : VEffectTweenBase
{
    public UiRect target = null!;
    public float strength;

    /// <summary>How often it changes direction.</summary>
    public int vibrato;

    /// <summary>Puts it back in its place, or the next shake would begin beside it.</summary>
    public override void Stop() => tween.Stop(complete: true);

    public override string GetName() => $"物体震动 [{NameOf(target)}]: {duration} {strength} {vibrato}";

    protected override Tween CreateTweener() => Need(target).Shake(Prop.Anchored, new Vector2(strength), duration, vibrato);

    protected override Tween CreateTweenerBack() => CreateTweener();
}
