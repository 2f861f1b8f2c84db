using System.Numerics;

namespace Keepfall.Game;

/// <summary>A decaying shake of a rectangle's position; the same when played back.</summary>
public sealed class VEffectShakePosition : VEffectTweenBase
{
    public UiRect target = null!;
    public float strength;

    /// <summary>How often it changes direction.</summary>
    public int vibrato;

    /// <summary>Completes the tween, so that the next shake starts from the original position.</summary>
    public override void Stop() => tween.Stop(complete: true);

    public override string GetName() => $"物体震动 [{NameOf(target)}]: {duration} {strength} {vibrato}";

    protected override Tween CreateTweener() => Need(target).Shake(Prop.Anchored, new Vector2(strength), duration, vibrato);

    protected override Tween CreateTweenerBack() => CreateTweener();
}
