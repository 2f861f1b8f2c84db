/*
 * Runs two highlights, each with its own show and hide method. Both go through Breathe, which
 * restarts a repeating fade-in and shrink on the first child; the second also flashes the range
 * marker. Hiding only deactivates the objects, so each show first ends the old tweens.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The background of the tutorial's fight, with pulsing highlights.</summary>
public sealed class NewBg : QelSingleton<NewBg>
{
    const float BreathTime = .8f, FlashTime = 1;
    static readonly Color alarm = new(1, 0, 0);

    /// <summary>The first child of each one pulses.</summary>
    public SceneObject breath = null!, breath2 = null!;

    /// <summary>Marks an attack's range.</summary>
    public SpriteVisual rangeFlash = null!;

    public void ShowBreath() => Breathe(breath, Color.White, new(1.2f, 1.2f, 1));

    public void HiddenBreath() => breath.Active = false;

    public void ShowBreath2()
    {
        Breathe(breath2, alarm, new(1.2f, 1.6f, 1));
        rangeFlash.StopTweens(complete: true);
        rangeFlash.Object.Active = true;
        rangeFlash.Color = alarm.WithAlpha(.15f);
        // Swings between .15 and .3 alpha, one second each way.
        rangeFlash.Tween(Prop.Alpha, .3f, FlashTime).With(Ease.SineInOut).Repeat(kind: LoopKind.Yoyo);
    }

    public void HiddenBreath2() => breath2.Active = rangeFlash.Object.Active = false;

    static void Breathe(SceneObject place, Color color, Vector3 from)
    {
        place.Active = true;
        var light = place.Child(0).Get<SpriteVisual>()!;
        // Alpha is tweened on the sprite and scale on its transform, so both need stopping, before
        // the start values are set.
        light.StopTweens(complete: true);
        light.Transform.StopTweens(complete: true);
        light.Color = color.WithAlpha(0);
        light.Transform.LocalScale = from;
        light.Tween(Prop.Alpha, 1, BreathTime).With(Ease.SineOut).Repeat();
        light.Transform.Tween(Prop.Scale, Vector3.One, BreathTime).With(Ease.SineOut).Repeat();
    }
}
